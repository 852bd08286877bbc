/*
 * Turns matched lots from the books into one result per instrument, and those results into the
 * realised and unrealised profit reports. Lots are filtered by segment, grouped by name and
 * summed, then `chosen` narrows and orders the results and refuses when none is left. A report's
 * reply and its table start from the same reply function, so they show the same figures. Each row
 * carries a handle of name, segment and range, from which the trade pages work out the results
 * anew, so nothing is kept between calls.
 */
import type { Books } from '@sandbox/books/books';
import { groupBy } from '@sandbox/books/groupBy';
import { type ClosedLot, type Lot, lotsOf, netQuantity, unrealisedProfit } from '@sandbox/books/lots';
import { averagePrice, moneyText, type Paise, percentOf, priceText, sum } from '@sandbox/books/money';
import { sign } from '@sandbox/books/products';
import { dayText } from '@sandbox/market/calendar';
import { type Instrument, segmentOf } from '@sandbox/market/instruments';
import { refuse } from '@sandbox/refusal';
import type {
  PLTransactionPage,
  PLTransactionQuery,
  RealisedData,
  UnrealisedData,
} from '@/components/screens/postlogin/reports/reportRecords';
import { ERROR_INFOID } from '@/constants/codes';
import { discrepancyCount } from './holdings';
import { within } from './periods';
import {
  type Asked,
  type Choices,
  chosen,
  fullName,
  indicator,
  nameOf,
  rupees,
  type SandboxReport,
} from './report';

/** A client's realised or unrealised profit with one instrument. */
export interface Result<Each> {
  name: string;
  instrument: Instrument;
  lots: Each[];
  quantity: number;
  cost: Paise;
  profit: Paise;
}

/**
 * A profit of exactly 0 meets neither tag, so asking for both Profit and Loss still leaves such a
 * result out.
 */
export const PROFIT_CHOICES: Choices<Result<unknown>> = {
  tags: { Profit: ({ profit }) => profit > 0, Loss: ({ profit }) => profit < 0 },
  sortKeys: {
    Alphabetically: ({ name }) => name,
    'Profit & Loss': ({ profit }) => profit,
    'Profit & Loss - percentage': ({ profit, cost }) => percentOf(profit, cost),
    Quantity: ({ quantity }) => quantity,
  },
};

/**
 * Market value needs no quote here, because cost and profit already hold it: a short position with
 * cost -1000 and profit 100 is worth -900.
 */
export const UNREALISED_CHOICES: Choices<Result<unknown>> = {
  tags: PROFIT_CHOICES.tags,
  sortKeys: { ...PROFIT_CHOICES.sortKeys, 'Market Value': ({ cost, profit }) => cost + profit },
};

/**
 * Counts trades after their parts have been joined, not lots.
 */
const TRADES_A_PAGE = 20;

/**
 * The filter is left out because it works on finished results and has no say in which lots make up
 * one of them.
 */
type Scope = Omit<Asked, 'filter'>;

/** Sent with a row, so that the app can load its trades. */
interface RowHandle extends Omit<Scope, 'books'> {
  name: string;
}

/**
 * The key is the name shown to the client, so what shares a name shares a result. The first lot of
 * a group lends it its instrument, so the order of the lots passed in decides which one that is.
 */
function byInstrument<Each extends { instrument: Instrument }>(lots: Each[], segment: Scope['segment']) {
  const nameOfLot = ({ instrument }: Each) => fullName(nameOf(instrument));
  return groupBy(
    lots.filter(({ instrument }) => segmentOf(instrument) === segment),
    nameOfLot,
  ).map((group) => ({
    name: nameOfLot(group[0]),
    instrument: group[0].instrument,
    lots: group,
  }));
}

/** The one that was closed last comes first. */
export function realisedResults({ books, segment, range }: Scope): Result<ClosedLot>[] {
  // The filter makes a new array, so the reversal in place below doesn't disturb the list that
  // `lotsOf` returned.
  const closed = lotsOf(books).closed.filter(({ closedAt }) => within(range, closedAt));
  return byInstrument(closed.reverse(), segment).map((group) => ({
    ...group,
    quantity: sum(group.lots, ({ quantity }) => quantity),
    cost: sum(group.lots, ({ buy }) => buy.value),
    profit: sum(group.lots, ({ profit }) => profit),
  }));
}

/** What is sold short counts below 0, in quantity and in value. */
function openResults({ books, segment }: Scope): Result<Lot>[] {
  // The range plays no part: open lots are taken as they stand now.
  return byInstrument(lotsOf(books).open, segment).map((group) => {
    // One quote values the whole group, so all its lots are measured against the same price.
    const { lastPrice } = books.market.quote(group.instrument);
    return {
      ...group,
      quantity: netQuantity(group.lots),
      cost: sum(group.lots, ({ side, value }) => sign(side) * value),
      profit: sum(group.lots, (lot) => unrealisedProfit(lot, lastPrice)),
    };
  });
}

/**
 * Charges aren't taken off `profit`. Whoever wants the net figure subtracts this sum.
 */
export const chargesOf = (results: Result<ClosedLot>[]): Paise =>
  sum(results, ({ lots }) => sum(lots, ({ charges }) => charges));

/**
 * The name in the handle is the grouping key, by which `lotsOfRow` finds the result again. It must
 * stay the same text that `byInstrument` produces.
 */
function rowOf({ segment, range }: Scope, { name, instrument }: Result<unknown>) {
  return { ...nameOf(instrument), transApiObj: { name, segment, range } satisfies RowHandle };
}

const average = (value: Paise, { quantity, instrument }: Result<unknown>) =>
  priceText(averagePrice(value, quantity), instrument);

/**
 * The totals are summed after the filter, so they cover just the rows listed. Sell value is
 * derived as cost plus profit: a cost of 1000 and a profit of 200 give 1200. As a closed result
 * has equal quantities on both sides, one quantity serves both averages.
 */
function realisedReply(asked: Asked) {
  const results = chosen<Result<ClosedLot>>(realisedResults(asked), PROFIT_CHOICES, asked.filter);
  const total = sum(results, ({ profit }) => profit);
  const charges = chargesOf(results);
  return {
    totalSummary: {
      totalRealisedPnL: rupees(total),
      realisedPnLIndicator: indicator(total),
      totalCharges: rupees(charges),
      netRealisedPnL: rupees(total - charges),
      netRealisedPnLIndicator: indicator(total - charges),
    },
    reportList: results.map((result) => ({
      ...rowOf(asked, result),
      realisedPnL: rupees(result.profit),
      buyQty: String(result.quantity),
      sellQty: String(result.quantity),
      buyAvg: average(result.cost, result),
      sellAvg: average(result.cost + result.profit, result),
      buyValue: moneyText(result.cost),
      sellValue: moneyText(result.cost + result.profit),
    })),
  };
}

export const realised: SandboxReport<RealisedData> = {
  title: 'Realised P&L Report',
  names: ['realised', 'realisedpnl'],
  reply: realisedReply,
  table(asked) {
    const { totalSummary: sums, reportList } = realisedReply(asked);
    return {
      totals: {
        'Total Realised P&L': sums.totalRealisedPnL,
        'Total Charges': sums.totalCharges,
        'Net Realised P&L': sums.netRealisedPnL,
      },
      columns: ['Symbol', 'Qty', 'Buy Value', 'Sell Value', 'Realised P&L'],
      rows: reportList.map((row) => [
        fullName(row),
        row.buyQty,
        row.buyValue,
        row.sellValue,
        row.realisedPnL,
      ]),
    };
  },
};

/**
 * The sums follow the filter, but the discrepancy count is asked of the whole books, and for
 * equity alone.
 */
function unrealisedReply(asked: Asked) {
  const { books, segment, filter } = asked;
  const results = chosen<Result<Lot>>(openResults(asked), UNREALISED_CHOICES, filter);
  const invested = sum(results, ({ cost }) => cost);
  const total = sum(results, ({ profit }) => profit);
  return {
    totalSummary: {
      totalMarketValue: rupees(invested + total),
      totalInvestmentValue: rupees(invested),
      totalUnRealisedPnL: rupees(total),
      unRealisedPnLIndicator: indicator(total),
      discrepancyCount: segment === 'equity' ? discrepancyCount(books) : 0,
    },
    reportList: results.map((result) => ({
      ...rowOf(asked, result),
      unRealisedPnL: rupees(result.profit),
      openQty: String(result.quantity),
      avgPrice: average(result.cost, result),
      prevClose: priceText(books.market.quote(result.instrument).previousClose, result.instrument),
      openValue: moneyText(result.cost),
      marketValue: moneyText(result.cost + result.profit),
    })),
  };
}

export const unrealised: SandboxReport<UnrealisedData> = {
  title: 'Unrealised P&L Report',
  names: ['unrealised', 'unrealisedpnl'],
  reply: unrealisedReply,
  // Open positions ignore the range that was asked for, so the table names the present day as what
  // it covers.
  table(asked) {
    const { totalSummary: sums, reportList } = unrealisedReply(asked);
    return {
      covers: `As on ${dayText(asked.books.market.presentDay)}`,
      totals: {
        'Market Value': sums.totalMarketValue,
        'Investment Value': sums.totalInvestmentValue,
        'Unrealised P&L': sums.totalUnRealisedPnL,
      },
      columns: ['Symbol', 'Open Qty', 'Open Value', 'Market Value', 'Unrealised P&L'],
      rows: reportList.map((row) => [
        fullName(row),
        row.openQty,
        row.openValue,
        row.marketValue,
        row.unRealisedPnL,
      ]),
    };
  },
};

/**
 * `resultsOf` has to be the function that made the row, or the name may lead to other lots. A name
 * that matches nothing gives an empty list, which `pageOf` turns into a refusal.
 */
function lotsOfRow<Each>(
  books: Books,
  query: PLTransactionQuery,
  resultsOf: (scope: Scope) => Result<Each>[],
): Each[] {
  const { name, ...scope } = query.transApiObj as RowHandle;
  return resultsOf({ books, ...scope }).find((result) => result.name === name)?.lots ?? [];
}

/**
 * Each closed lot yields both its sides. Their order here doesn't matter, since `pageOf` sorts
 * them.
 */
export function realisedTrades(books: Books, query: PLTransactionQuery): PLTransactionPage {
  return pageOf(
    lotsOfRow(books, query, realisedResults).flatMap(({ buy, sell }) => [buy, sell]),
    query,
  );
}

export function openTrades(books: Books, query: PLTransactionQuery): PLTransactionPage {
  return pageOf(lotsOfRow(books, query, openResults), query);
}

/** Newest first. The parts into which the matching has cut a trade are one trade again. */
function pageOf(lots: Lot[], { startIndex }: PLTransactionQuery): PLTransactionPage {
  // Parts of a trade agree in time, side and price: 60 and 40 cut from a purchase of 100 are
  // listed as 100 again.
  const trades = groupBy(lots, ({ at, side, price }) => `${at} ${side} ${price}`).sort(
    ([one], [other]) => other.at - one.at,
  );
  // An empty start index becomes 0, the first page.
  const start = Number(startIndex);
  const page = trades.slice(start, start + TRADES_A_PAGE);
  // The next index is given even on the last page, so this refusal is what ends the paging. With
  // 25 trades the indexes run 0, 20, 25, and the call with 25 is refused.
  if (page.length === 0) refuse(ERROR_INFOID.NO_DATA, 'No data available.');
  return {
    reportList: page.map((parts) => {
      // The first part can speak for all, as the key made them equal in everything shown but the
      // quantity.
      const [{ at, side, price, instrument }] = parts;
      return {
        date: dayText(at),
        type: side,
        price: priceText(price, instrument),
        qty: String(sum(parts, ({ quantity }) => quantity)),
      };
    }),
    nextIndex: String(start + page.length),
  };
}
