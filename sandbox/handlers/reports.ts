/*
 * Answers the app's calls for reports, and puts the same reports into an e-mail or a PDF. A query
 * first goes through understand, which finds the client's books, the segment, the range of days
 * and the filter; the report then makes either a reply for the screen or a table for a document.
 * The two lists of single trades skip that step and hand the query to the profit module as it
 * came. Dates are worked out from the market's present day at each request, so nothing here has to
 * be renewed at midnight.
 */
import { type Answer, answer, type ClientContext, file } from '@sandbox/answer';
import { dayText } from '@sandbox/market/calendar';
import type { Segment } from '@sandbox/market/instruments';
import { refuse } from '@sandbox/refusal';
import { contractNotes, saudaBills } from '@sandbox/reports/documents';
import { dateFilterOf, filterList } from '@sandbox/reports/filterList';
import { holdings, portfolio } from '@sandbox/reports/holdings';
import { ledger } from '@sandbox/reports/ledger';
import { reportPDF } from '@sandbox/reports/pdf';
import { rangeOf } from '@sandbox/reports/periods';
import { openTrades, realised, realisedTrades, unrealised } from '@sandbox/reports/profit';
import type { Asked, SandboxReport } from '@sandbox/reports/report';
import { statement } from '@sandbox/reports/statement';
import { tax } from '@sandbox/reports/tax';
import {
  getContractNote,
  getDownloadApi,
  getHoldings,
  getLedgerReport,
  getPortfolio,
  getRealisedPL,
  getRealisedTransactions,
  getSaudaBills,
  getTaxReport,
  getTransactionReport,
  getUnrealisedPL,
  getUnrealisedTransactions,
  sendMail,
} from '@/components/screens/postlogin/reports/reportCalls';
import type {
  DownloadQuery,
  ReportQuery,
  ReportReply,
} from '@/components/screens/postlogin/reports/reportRecords';
import { ERROR_INFOID } from '@/constants/codes';
import { getFilter } from '@/services/accountCalls';
import type { ServerCall } from '@/services/api/serverCall';

/** Those that can be e-mailed and downloaded. */
const REPORTS: SandboxReport[] = [
  ledger,
  portfolio,
  holdings,
  realised,
  unrealised,
  tax,
  statement,
  contractNotes,
  saudaBills,
];

/**
 * Spelled in lower case because understand lowers the app's spelling before it compares.
 */
const SEGMENTS: Segment[] = ['equity', 'derivative', 'currency', 'commodity'];

/**
 * Stands in for the query of a portfolio call, whose own data is not read. The blank segment
 * becomes 'equity' in understand.
 */
const WHOLE = { segmentType: '', filterObj: { dateFilter: '', fromDate: '', toDate: '', filterBy: [] } };

/** The app spells a segment in several ways; a report without segments is of shares. */
function understand(
  { segmentType, filterObj }: Pick<ReportQuery, 'segmentType'> & Pick<DownloadQuery, 'filterObj'>,
  context: ClientContext,
): Asked {
  // 'Equity' and a blank both give 'equity'. An unknown name gives undefined here and is refused
  // below, with the app's own spelling in the message.
  const segment = SEGMENTS.find((each) => each === (segmentType || 'equity').toLowerCase());
  // The blank sort fields come before the spread, so a query that has its own replaces them, and
  // one without them still gives the reports text to read.
  return {
    books: context.broker.booksOf(context.client),
    segment: segment ?? refuse(ERROR_INFOID.ERROR_MSG, `There is no segment "${segmentType}".`),
    range: rangeOf(filterObj, context.broker.market.presentDay),
    filter: { sortOrder: '', sortBy: '', ...filterObj },
  };
}

/** Every report says when it was made, and for what. */
function answerReport<Reply extends ReportReply>(
  call: ServerCall<ReportQuery, Reply>,
  report: SandboxReport<Reply>,
): Answer {
  // Both steps run inside the callback, once for each request; a day read outside it would stay
  // that of the start. The report's reply is spread last, so a field it shares with the common
  // ones wins.
  return answer<ReportQuery, ReportReply>(call).by((query, context): ReportReply => {
    const asked = understand(query, context);
    const today = context.broker.market.presentDay;
    const { filterBy, sortBy, sortOrder } = asked.filter;
    return {
      asOnDate: dayText(today),
      advancedFilter: {
        dateFilter: dateFilterOf(asked.range, today),
        optedFilterBy: filterBy,
        optedSortBy: sortBy,
        optedSortOrder: sortOrder,
      },
      ...report.reply(asked),
    };
  });
}

/**
 * Finds a report by any of its names, which must be in lower case to match. It is used for mail
 * and download alike, so the two describe a report with the same lines.
 */
function documentFor(query: DownloadQuery, context: ClientContext) {
  const report =
    REPORTS.find(({ names }) => names.includes(query.reportType.toLowerCase())) ??
    refuse(ERROR_INFOID.ERROR_MSG, `There is no report "${query.reportType}".`);
  const asked = understand(query, context);
  const table = report.table(asked);
  const { segment, range, filter } = asked;
  // An order needs both a field and a direction; if either is blank, the document has no such
  // line.
  const sorted = filter.sortBy && filter.sortOrder;
  // Parts that don't apply come out as blank text and are filtered out at the end. A query without
  // a segment thus shows none, although understand took it as equity. A table that says what it
  // covers overrides the range of the filter.
  const lines = [
    query.segmentType && `Segment: ${segment.replace(/^./, (first) => first.toUpperCase())}`,
    `Period: ${table.covers ?? `${dayText(range.from)} - ${dayText(range.to)}`}`,
    `Filter: ${filter.filterBy.join(', ') || 'none'}`,
    sorted && `Order: ${filter.sortBy}, ${filter.sortOrder}`,
    ...Object.entries(table.totals ?? {}).map(([label, total]) => `${label}: ${total}`),
  ];
  return { title: report.title, lines: lines.filter(Boolean), table };
}

/**
 * The portfolio doesn't pass through answerReport, so its date has to come from its own reply.
 */
export const reportAnswers = [
  answer(getFilter).by((_data, context) => ({
    reportFilterList: filterList(context.broker.market.presentDay),
  })),
  answerReport(getLedgerReport, ledger),
  answer(getPortfolio).by((_data, context) => portfolio.reply(understand(WHOLE, context))),
  answerReport(getHoldings, holdings),
  answerReport(getRealisedPL, realised),
  answerReport(getUnrealisedPL, unrealised),
  answerReport(getTaxReport, tax),
  answerReport(getTransactionReport, statement),
  answerReport(getContractNote, contractNotes),
  answerReport(getSaudaBills, saudaBills),
  answer(getRealisedTransactions).by((query, { broker, client }) =>
    realisedTrades(broker.booksOf(client), query),
  ),
  answer(getUnrealisedTransactions).by((query, { broker, client }) =>
    openTrades(broker.booksOf(client), query),
  ),

  answer(sendMail).by((query, context) => {
    // The mail has the heading lines and the number of rows, but not the rows themselves.
    const { broker, phone, client } = context;
    const { title, lines, table } = documentFor(query, context);
    broker.outbox.send(
      phone.deskID,
      client,
      'email',
      [title, ...lines, `Rows: ${table.rows.length}`].join(' · '),
    );
    return { msg: `The report has been sent to ${client.email}.` };
  }),

  answer(getDownloadApi).later(async (query, context) => {
    const { title, lines, table } = documentFor(query, context);
    const { name, loginID } = context.client;
    // A title 'Profit & Loss' for 'Equity' up to '31/03/2027' becomes
    // 'Profit_Loss_Equity_31_03_2027'. Trimming comes before the underscores, or a blank segment
    // and date would leave one at the end.
    const fileName = `${title} ${query.segmentType} ${query.filterObj.toDate}`
      .replace('&', '')
      .trim()
      .replace(/\W+/g, '_');
    return file(`${fileName}.pdf`, await reportPDF(title, [`Client: ${name} (${loginID})`, ...lines], table));
  }),
];
