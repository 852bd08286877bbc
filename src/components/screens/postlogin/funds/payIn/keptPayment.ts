import { LOCAL_STORE } from '@/constants/localStore';
import { readSecret, removeSecret, storeSecret } from '@/platform/secureStorage';
import { onSessionEnd } from '@/services/session/sessionEnd';
import type { PayInRequest, TransactionResponseData } from '../fundsRecords';

/**
 * A payment from the opening of its checkout until the server has taken its outcome. Meanwhile the session may
 * expire or the phone may close the app, so it lies in protected storage, under its client's login ID.
 */
export interface OpenPayment {
  transactionID: string;
  amount: PayInRequest['amount'];
  /** Missing until the gateway has said how it ended. */
  outcome?: TransactionResponseData;
}

const nameOf = (loginID: string) => `${LOCAL_STORE.OPEN_PAYMENT} ${loginID.toUpperCase()}`;

/** What this run of the app has stored or read, by name. */
const known = new Map<string, string>();
let queue: Promise<unknown> = Promise.resolve();

/** A removal must not overtake the storing before it. */
function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  const done = queue.then(work);
  queue = done;
  return done;
}

// A server that disowns the app has all its secrets removed, but the money is still the client's.
onSessionEnd(({ reason }) => {
  if (reason === 'appRejected') for (const [name, text] of known) void inTurn(() => storeSecret(name, text));
});

export function keepPayment(loginID: string, { transactionID, amount, outcome }: OpenPayment): Promise<void> {
  const text = JSON.stringify({ transactionID, amount, outcome });
  known.set(nameOf(loginID), text);
  return inTurn(() => storeSecret(nameOf(loginID), text));
}

export function forgetPayment(loginID: string): void {
  known.delete(nameOf(loginID));
  void inTurn(() => removeSecret(nameOf(loginID)));
}

export async function keptPayment(loginID: string): Promise<OpenPayment | undefined> {
  const text = await inTurn(() => readSecret(nameOf(loginID)));
  if (text === undefined) return undefined;
  known.set(nameOf(loginID), text);
  return JSON.parse(text);
}
