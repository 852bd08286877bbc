/*
 * Answers the margin report with the figures that fundsOf works out from the client's books, one
 * labelled row each, with money that has gone out or is tied up shown as negative.
 */
import { answer } from '@sandbox/answer';
import { fundsOf } from '@sandbox/books/margin';
import { moneyText, type Paise } from '@sandbox/books/money';
import { getMarginReport } from '@/services/accountCalls';

export const marginAnswers = [
  answer(getMarginReport).by((_data, { broker, client }) => {
    const funds = fundsOf(broker.booksOf(client));
    // Subtracting from 0 keeps an empty outflow at plain 0, where a unary minus would make it
    // negative zero. With 500 paid out and 200 being withdrawn, the row holds -700.
    const rows: [string, Paise][] = [
      ['Opening balance', funds.opening],
      ['Funds added today', funds.paidIn],
      ['Funds withdrawn', 0 - funds.paidOut - funds.withdrawing],
      ["Today's trades", funds.traded],
      ['Charges', 0 - funds.charges],
      ['Margin used by positions', 0 - funds.usedByPositions],
      ['Margin used by open orders', 0 - funds.usedByOrders],
      ['Funds available for trading', funds.available],
    ];
    return { limits: rows.map(([desc, amount]) => ({ desc, balance: moneyText(amount) })) };
  }),
];
