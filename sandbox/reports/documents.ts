/*
 * Makes the contract notes and the sauda bills with one function; they differ in their names and
 * in the segment under which a trade is filed. The reply and the table pick trades by the same
 * rule, the reply over the whole range and the table for its last day alone.
 */
import { moneyText, priceText, sum } from '@sandbox/books/money';
import { sign } from '@sandbox/books/products';
import type { Trade } from '@sandbox/books/records';
import { dayText, slashedDate } from '@sandbox/market/calendar';
import { type Segment, segmentOf } from '@sandbox/market/instruments';
import type { TradeDateReportData } from '@/components/screens/postlogin/reports/reportRecords';
import { within } from './periods';
import { type Asked, chosen, fullName, NO_CHOICES, nameOf, rupees, type SandboxReport } from './report';

/** The report lists the days on which there were trades; the document is of the last day that was asked for. */
function dailyDocument(
  title: string,
  name: string,
  filedUnder: (segment: Segment) => Segment,
): SandboxReport<TradeDateReportData> {
  // Only the trade's segment is mapped, not the one asked for. Contract notes for "equity" thus
  // include derivative and currency trades, while asking for "derivative" finds none.
  const tradesOf = ({ books, segment, filter }: Asked, range: Asked['range']) =>
    chosen<Trade>(
      books.trades.filter(
        ({ instrument, at }) => filedUnder(segmentOf(instrument)) === segment && within(range, at),
      ),
      NO_CHOICES,
      filter,
    );
  return {
    title,
    names: [name],
    reply(asked) {
      // The set keeps each day once, in the order in which the days first turn up, and the reply
      // turns that order round.
      const days = new Set(tradesOf(asked, asked.range).map(({ at }) => slashedDate(at)));
      return { reportList: [...days].reverse().map((date) => ({ date })) };
    },
    table(asked) {
      const day = asked.range.to;
      // The same midnight at both ends still covers the full day, because `within` adds a day to
      // the end.
      const trades = tradesOf(asked, { from: day, to: day });
      const charges = sum(trades, (trade) => trade.charges.total);
      // Sales count as plus and purchases as minus: a sale of 500, a purchase of 300 and charges
      // of 10 give 200 here and 190 in the totals.
      const proceeds = sum(trades, ({ side, value }) => -sign(side) * value);
      return {
        covers: dayText(day),
        totals: { Charges: rupees(charges), 'Sales less purchases and charges': rupees(proceeds - charges) },
        columns: ['Symbol', 'Side', 'Qty', 'Price', 'Value', 'Charges'],
        rows: trades.map((trade) => [
          fullName(nameOf(trade.instrument)),
          trade.side,
          trade.quantity,
          priceText(trade.price, trade.instrument),
          moneyText(trade.value),
          moneyText(trade.charges.total),
        ]),
      };
    },
  };
}

/** One note covers all but the commodities, as one ledger does. */
export const contractNotes = dailyDocument('Contract Note', 'contractnote', (segment) =>
  segment === 'commodity' ? segment : 'equity',
);

export const saudaBills = dailyDocument('Sauda Bill', 'saudabills', (segment) => segment);
