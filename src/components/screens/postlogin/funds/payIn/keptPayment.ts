import { LOCAL_STORE } from '@/constants/localStore';
import { readSecret, removeSecret, storeSecret } from '@/platform/secureStorage';
import type { PayInRequest, TransactionResponseData } from '../fundsRecords';

/**
 * A payment from the opening of its checkout until the server has taken its outcome. Meanwhile the session may
 * expire or the phone may close the app, so it lies in protected storage, under its client's login ID. Nothing but
 * that outcome or the client's own decision removes it: the money is the client's, whatever becomes of the session.
 */
export interface OpenPayment {
  transactionID: string;
  amount: PayInRequest['amount'];
  /** Undefined until the gateway has reported the outcome. */
  outcome?: TransactionResponseData;
}

const nameOf = (loginID: string) => `${LOCAL_STORE.OPEN_PAYMENT} ${loginID.toUpperCase()}`;

let queue: Promise<unknown> = Promise.resolve();

/** Reads and writes are queued, so that a removal can't overtake the write before it. */
function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  const done = queue.then(work);
  queue = done;
  return done;
}

export function keepPayment(loginID: string, { transactionID, amount, outcome }: OpenPayment): Promise<void> {
  return inTurn(() => storeSecret(nameOf(loginID), JSON.stringify({ transactionID, amount, outcome })));
}

export function forgetPayment(loginID: string): Promise<void> {
  return inTurn(() => removeSecret(nameOf(loginID)));
}

export async function keptPayment(loginID: string): Promise<OpenPayment | undefined> {
  const text = await inTurn(() => readSecret(nameOf(loginID)));
  return text === undefined ? undefined : JSON.parse(text);
}
