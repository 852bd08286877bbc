/*
 * Answers the holdings report and the portfolio report from the same list: what the books hold at
 * the time of the call, narrowed and sorted by the filter. Totals are summed as numbers over the
 * chosen holdings and turned into text last. Each table is built from the finished reply of its
 * report, so the two show the same figures. The portfolio also groups the holdings, once by sector
 * and once by company size.
 */
import type { Books } from '@sandbox/books/books';
import { groupBy } from '@sandbox/books/groupBy';
import { type Holding, holdingsOf } from '@sandbox/books/holdings';
import { netQuantity } from '@sandbox/books/lots';
import { moneyText, percentOf, priceText, sum } from '@sandbox/books/money';
import { dayText } from '@sandbox/market/calendar';
import { capClassOf, sectorOf } from '@sandbox/market/companies';
import { symbolRecord } from '@sandbox/market/market';
import type {
  HoldingsReportResponse,
  PortfolioReportData,
} from '@/components/screens/postlogin/reports/reportRecords';
import { flagText } from '@/services/api/serverCall';
import { type Asked, type Choices, chosen, indicator, rupees, type SandboxReport } from './report';

const capClass = ({ instrument }: Holding) => capClassOf(instrument.underlying);
const sector = ({ instrument }: Holding) => sectorOf(instrument.underlying);

/**
 * The three names must equal the results of `capClassOf` letter for letter, or the filter finds
 * nothing. All keys here are also what the filter list shows to the client.
 */
export const HOLDINGS_CHOICES: Choices<Holding> = {
  tags: Object.fromEntries(
    ['Large Cap', 'Mid Cap', 'Small Cap'].map((name) => [name, (each: Holding) => capClass(each) === name]),
  ),
  sortKeys: {
    Alphabetically: ({ instrument }) => instrument.underlying.symbol,
    'Profit & Loss': ({ profit }) => profit,
    'Profit & Loss - percentage': ({ profit, invested }) => percentOf(profit, invested),
    'Market Value': ({ value }) => value,
  },
};

/** What was bought today counts too, as not yet settled. */
const owned = (books: Books) => holdingsOf(books, Infinity);

/**
 * Counts holdings, not shares, and goes over all that is owned: a filter changes the totals beside
 * it but not this number.
 */
export const discrepancyCount = (books: Books) =>
  owned(books).filter(({ discrepant }) => discrepant > 0).length;

/**
 * Sums the plain numbers, so that percentages can be worked out from the totals and not from
 * rounded texts.
 */
const totalsOf = (holdings: Holding[]) => ({
  value: sum(holdings, ({ value }) => value),
  invested: sum(holdings, ({ invested }) => invested),
  dayProfit: sum(holdings, ({ dayProfit }) => dayProfit),
});

/**
 * The base is the value before the day's profit: with a value of 1100 and a day's profit of 100 it
 * is 100 of 1000, so "10.00". Totals have the same two fields and go through here as well.
 */
const dayPercent = ({ value, dayProfit }: Pick<Holding, 'value' | 'dayProfit'>) =>
  percentOf(dayProfit, value - dayProfit).toFixed(2);

/**
 * The fields that both reports share. The change is that of the instrument as the market quotes
 * it, while the day's profit is that of the whole holding.
 */
function pricedHolding({ market }: Books, { instrument, price, value, dayProfit }: Holding) {
  const { change, changePercent } = market.quote(instrument);
  return {
    symObj: symbolRecord(instrument),
    marketValue: rupees(value),
    dayPnL: moneyText(dayProfit),
    ltp: priceText(price, instrument),
    change: priceText(change, instrument),
    changePercent: changePercent.toFixed(2),
  };
}

function holdingsReply({ books, filter }: Asked) {
  // `today` separates the unsettled lots from the others; `presentDay` is only printed.
  const { today, presentDay } = books.market;
  const shown = chosen(owned(books), HOLDINGS_CHOICES, filter);
  const totals = totalsOf(shown);
  return {
    totalSummary: {
      asOnDate: dayText(presentDay),
      holdingsValue: rupees(totals.value),
      totalPnL: rupees(totals.dayProfit),
      totalPnLPercent: dayPercent(totals),
      discrepancyCount: discrepancyCount(books),
    },
    reportList: shown.map((holding) => {
      // Lots from today's midnight on are not settled yet. With 50 shares, 20 of them bought
      // today, the total is 50, the unsettled quantity 20 and the net quantity 30.
      const unsettled = netQuantity(holding.lots.filter(({ at }) => at >= today));
      return {
        ...pricedHolding(books, holding),
        totalQty: String(holding.quantity),
        hasUnSettledQty: flagText(unsettled > 0),
        unsettledQty: String(unsettled),
        dayPnLChangePercent: dayPercent(holding),
        netQty: String(holding.quantity - unsettled),
        buyAvg: priceText(holding.averagePrice, holding.instrument),
        investmentValue: moneyText(holding.invested),
        unRealisedPnL: rupees(holding.profit),
        marketCap: capClass(holding),
      };
    }),
  };
}

export const holdings: SandboxReport<HoldingsReportResponse> = {
  title: 'Holdings Report',
  names: ['holdings'],
  reply: holdingsReply,
  // The range that was asked for plays no part, as holdings are stated for one day; the heading
  // names that day.
  table(asked) {
    const { totalSummary: sums, reportList } = holdingsReply(asked);
    return {
      covers: `As on ${sums.asOnDate}`,
      totals: { 'Holdings value': sums.holdingsValue, "Day's P&L": sums.totalPnL },
      columns: ['Symbol', 'Total Qty', 'Buy Avg', 'Market Value', 'Unrealised P&L'],
      rows: reportList.map((row) => [
        row.symObj.symbol,
        row.totalQty,
        row.buyAvg,
        row.marketValue,
        row.unRealisedPnL,
      ]),
    };
  },
};

/** The largest group comes first, and in each the largest holding. */
function allocated(books: Books, all: Holding[], nameOf: (holding: Holding) => string) {
  // The whole is the value of the holdings passed in, so after a filter the shares are percentages
  // of what is shown, not of all that is owned.
  const whole = totalsOf(all).value;
  // Sorting before grouping is what orders the members inside a group; the groups are then sorted
  // by their own sums. `toSorted` works on a copy, which matters because the caller passes the
  // same list twice.
  const groups = groupBy(
    all.toSorted((one, other) => other.value - one.value),
    nameOf,
  )
    .map((members) => ({ type: nameOf(members[0]), members, value: totalsOf(members).value }))
    .sort((one, other) => other.value - one.value);
  // Both lists come from the same groups and so keep the same order. A holding whose lots were
  // bought as different products names each product once, joined by " + ".
  return {
    entries: groups.map(({ type, value }) => ({ type, allocPercent: percentOf(value, whole).toFixed(2) })),
    lists: groups.map(({ type, members }) => ({
      type,
      holdingList: members.map((holding) => ({
        ...pricedHolding(books, holding),
        productType: [...new Set(holding.lots.map(({ product }) => product))].sort().join(' + '),
        dayPnLChPercent: dayPercent(holding),
      })),
    })),
  };
}

/**
 * Without a holding the result stays undefined, and JSON then leaves the field out.
 */
const mover = (holding: Holding | undefined) =>
  holding && {
    symbol: holding.instrument.underlying.symbol,
    dayPnL: rupees(holding.dayProfit),
    dayPnLChPercent: dayPercent(holding),
  };

function portfolioReply({ books, filter }: Asked) {
  const all = chosen(owned(books), HOLDINGS_CHOICES, filter);
  const { value, invested, dayProfit } = totalsOf(all);
  // With day's profits of 50, 0, -20 and -80, the first above zero is the gainer and the last
  // below zero, -80, the loser. The tests against zero keep a day of losses only from naming a
  // gainer, and the other way round.
  const bestFirst = all.toSorted((one, other) => other.dayProfit - one.dayProfit);
  const bySector = allocated(books, all, sector);
  const bySize = allocated(books, all, capClass);
  return {
    asOnDate: dayText(books.market.presentDay),
    totalSummary: {
      marketValue: rupees(value),
      purchaseValue: rupees(invested),
      unRealisedPnL: rupees(value - invested),
      unRealisedPnLIndicator: indicator(value - invested),
      dayPnL: rupees(dayProfit),
      dayPnLIndicator: indicator(dayProfit),
      discrepancyCount: discrepancyCount(books),
    },
    todayMovers: {
      gainer: mover(bestFirst.find((each) => each.dayProfit > 0)),
      looser: mover(bestFirst.findLast((each) => each.dayProfit < 0)),
    },
    allocation: { sector: bySector.entries, marketcap: bySize.entries },
    myHoldings: { sector: bySector.lists, marketcap: bySize.lists },
  };
}

export const portfolio: SandboxReport<PortfolioReportData> = {
  title: 'Portfolio Report',
  names: ['portfolio'],
  reply: portfolioReply,
  // The rows are taken from the sector lists, so they are grouped by sector, the largest first.
  // The lists by size hold the same holdings and would only repeat them.
  table(asked) {
    const { asOnDate, totalSummary: sums, myHoldings } = portfolioReply(asked);
    return {
      covers: `As on ${asOnDate}`,
      totals: {
        'Market Value': sums.marketValue,
        'Purchase Value': sums.purchaseValue,
        'Unrealised P&L': sums.unRealisedPnL,
        "Day's P&L": sums.dayPnL,
      },
      columns: ['Symbol', 'Sector', 'LTP', 'Market Value', "Day's P&L"],
      rows: myHoldings.sector.flatMap(({ type, holdingList }) =>
        holdingList.map((row) => [row.symObj.symbol, type, row.ltp, row.marketValue, row.dayPnL]),
      ),
    };
  },
};
