/*
 * Lets a client declare the purchases behind shares that were transferred in, which the app calls
 * discrepancies. The transfers are kept in the client's books, and the calls for a single one find
 * it by the scrip code from the list. Adding and modifying both end in `books.declare`.
 */
import { answer } from '@sandbox/answer';
import type { Books } from '@sandbox/books/books';
import { undeclared } from '@sandbox/books/lots';
import type { Transfer } from '@sandbox/books/records';
import { INDIA_AHEAD, inIndia } from '@sandbox/market/calendar';
import { symbolRecord } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import {
  type DiscrepancyTrade,
  getDiscrepancyHoldings,
  ModifyDiscrepancyHoldings,
  resolveDiscrepancyHoldings,
  resolvedDiscrepancyHoldings,
  type ScripDetails,
} from '@/services/holdings/discrepancyCalls';
import { dateText, readDateText } from '@/utils/dateText';
import { inrFormat } from '@/utils/numbers';

export const discrepancyAnswers = [
  answer(getDiscrepancyHoldings).by((_data, { broker, client }) => {
    const { transfers } = broker.booksOf(client);
    // No transfers are answered with a refusal, not an empty list.
    if (transfers.length === 0) refuse(ERROR_INFOID.NO_DATA, 'You have no discrepancies.');
    // The resolved quantity is what has been declared so far: of 100 shares with 40 undeclared, 60
    // are resolved. `addTrade` is set while no purchase has been declared.
    return {
      discrepancies: transfers.map((transfer) => ({
        symObj: symbolRecord(transfer.instrument),
        scripDetails: {
          scripName: transfer.instrument.underlying.name,
          scripCode: transfer.instrument.token,
        },
        discQty: String(transfer.quantity),
        dispDiscQty: inrFormat(transfer.quantity, 0),
        resolvedQty: String(transfer.quantity - undeclared(transfer)),
        addTrade: flagText(transfer.declared.length === 0),
      })),
    };
  }),

  answer(resolvedDiscrepancyHoldings).by(({ scripDetails }, { broker, client }) => ({
    transactions: transferOf(broker.booksOf(client), scripDetails).declared.map((purchase) => {
      // India's year, month and day are rebuilt as a local date, so the day shown does not shift
      // with the server's time zone.
      const day = inIndia(purchase.at);
      return {
        qty: String(purchase.quantity),
        price: purchase.price.toFixed(2),
        transDate: dateText(new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate())),
        referenceNo: purchase.reference,
      };
    }),
  })),

  answer(resolveDiscrepancyHoldings).by(({ scripDetails, transactions }, { broker, client }) => {
    const books = broker.booksOf(client);
    const { instrument, declared } = transferOf(books, scripDetails);
    // The purchases declared earlier are passed again, ahead of the new ones.
    books.declare(instrument, [...declared, ...transactions.map(purchaseOf)]);
    return { msg: 'Your trades have been added.' };
  }),

  answer(ModifyDiscrepancyHoldings).by(({ scripDetails, transactions }, { broker, client }) => {
    const books = broker.booksOf(client);
    // Passes the sent purchases alone, so the request has to hold the complete list.
    books.declare(transferOf(books, scripDetails).instrument, transactions.map(purchaseOf));
    return { msg: 'Your trades have been updated.' };
  }),
];

/**
 * Compares the token alone, which the list above hands out as `scripCode`.
 */
function transferOf({ transfers }: Books, { scripCode }: ScripDetails): Transfer {
  return (
    transfers.find(({ instrument }) => instrument.token === scripCode) ??
    refuse(ERROR_INFOID.ERROR_MSG, 'This holding has no discrepancy.')
  );
}

function purchaseOf({ qty, price, transDate, referenceNo }: DiscrepancyTrade) {
  const day = readDateText(transDate) ?? refuse(ERROR_INFOID.ERROR_MSG, 'A trade has no date.');
  // Takes the start of the day on India's clock. 5 March begins there at 18:30 UTC on 4 March.
  // Reading it back through `inIndia` gives the same day.
  const at = Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()) - INDIA_AHEAD;
  return { at, quantity: Number(qty), price: Number(price), reference: referenceNo };
}
