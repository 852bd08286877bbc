import { LOCAL_STORE } from '@/constants/localStore';
import { type CheckoutPage, openCheckout } from '@/platform/checkout';
import { clearShownNotifications } from '@/platform/notifications';
import { getItem, storeItem } from '@/platform/storage';
import { answerShield } from '@/services/api/answerShield';
import { failureOf } from '@/services/api/ask';
import { CallGroup } from '@/services/api/CallGroup';
import type { RequestFailure } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import { serverWrite, type WriteOutcome } from '@/services/api/serverWrite';
import { loginEpoch, onLoginEpoch } from '@/services/api/sessionExpiry';
import { type Lock, PAYMENT_LOCK, takeLock } from '@/services/api/writeLocks';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { Observable } from '@/utils/Observable';
import { getFundsPayInDetails, getVpaValidation, sendTransactionResponse } from '../fundsCalls';
import type { PayInRequest } from '../fundsRecords';
import { forgetPayment, keepPayment, keptPayment, type OpenPayment } from './keptPayment';
import { checkoutOptions, MODE, transactionResponse } from './payInRules';
import type { PaymentEnd } from './paymentEnds';

/** Milliseconds before each of the five tries to post an outcome. */
const PAUSES = [0, 1000, 2000, 3000, 5000];

/** Milliseconds after which no other try begins: the client can't leave meanwhile, and a silent server takes long. */
const TRYING_TIME = 15_000;

const postOutcome = serverWrite(sendTransactionResponse, {
  about: 'Your payment',
  isRecorded: true,
  doneText: ({ msg }) => (typeof msg === 'string' ? msg : undefined),
  changes: ['funds'],
});

/** A finished payment. */
export interface PaymentResult extends OpenPayment {
  stage: 'ended';
  end: PaymentEnd;
  /** The client may have paid, but the server doesn't know. No other payment can be made until that is settled. */
  isOpen: boolean;
  /** The server's message, if any. */
  message?: string;
}

type PaymentState =
  { stage: 'none' | 'preparing' | 'posting' } | { stage: 'checkout'; page: CheckoutPage } | PaymentResult;

/** Why no checkout was opened. */
type PayInFailure = { upiError: string } | { failure: RequestFailure };

export const openPayment = (state: PaymentState): PaymentResult | undefined =>
  state.stage === 'ended' && state.isOpen ? state : undefined;

/** The result of a payment that is still open. */
const pending = (kept: OpenPayment, message?: string): PaymentResult => ({
  ...kept,
  stage: 'ended',
  end: kept.outcome ? 'unconfirmed' : 'interrupted',
  isOpen: true,
  message,
});

const loginID = () => rootStore.getState().loginStore.loginID;

const upiKey = (client: string) => `${LOCAL_STORE.UPI} ${client.toUpperCase()}`;

/** The last one that the server accepted from this client. */
export const storedUpiID = async () => (await getItem(upiKey(loginID()))) ?? (await currentUser())?.UPI_ID;

/** The current payment, from the button to its result. The screens only show its state. */
class Payment extends Observable<PaymentState> {
  constructor() {
    super({ stage: 'none' });
    onLoginEpoch(() => this.show({ stage: 'none' }));
  }

  /**
   * Resolves to why no checkout was opened, if so. `openScreen` is called once the payment's own screen must be shown.
   */
  pay(request: PayInRequest, openScreen: () => void): Promise<PayInFailure | undefined> {
    return this.step(async (lock) => {
      const client = loginID();
      this.show({ stage: 'preparing' });
      const kept = await this.recall();
      if (kept) openScreen();
      if (kept || !lock.isHeld()) return undefined;
      clearShownNotifications();
      const shieldRefusal = answerShield.watch();
      const order = await prepare(client, request, lock);
      if (!lock.isHeld()) return undefined;
      if (!('pgData' in order)) {
        shieldRefusal();
        this.show({ stage: 'none' });
        return order;
      }
      const begun = { transactionID: order.echoDetails.merchantTransNo, amount: request.amount };
      void keepPayment(client, begun);
      openScreen();
      const end = await openCheckout(checkoutOptions(order, request.type), (page) =>
        this.show({ stage: 'checkout', page }),
      );
      if (end === 'left') {
        if (lock.isHeld()) this.show(pending(begun));
        return undefined;
      }
      const ended = { ...begun, outcome: transactionResponse(end, order) };
      if ('paid' in end) {
        void keepPayment(client, ended);
        await this.post(ended, lock);
        return undefined;
      }
      void forgetPayment(client);
      if (!lock.isHeld()) return undefined;
      // The gateway's word is enough for the client, so they don't wait until the server knows it.
      this.show({ ...begun, stage: 'ended', end: 'failed', isOpen: false });
      void deliver(ended);
      return undefined;
    });
  }

  /** Loads the payment that an earlier session of this client left open, if any. */
  async recall(): Promise<OpenPayment | undefined> {
    const epoch = loginEpoch();
    const kept = await keptPayment(loginID());
    if (!kept || epoch !== loginEpoch()) return undefined;
    this.show(pending(kept));
    return kept;
  }

  /** Sends the same outcome again. Never makes a new payment. */
  readonly postAgain = (): void => {
    const open = openPayment(this.snapshot);
    if (open) void this.step((lock) => this.post(open, lock));
  };

  /** Forgets a payment that can't be confirmed, so that the client can make another one. */
  readonly giveUp = (): void => {
    const open = openPayment(this.snapshot);
    if (!open) return;
    void forgetPayment(loginID());
    this.show({ ...open, isOpen: false });
  };

  /** Blocks going back while a step runs. A logout cancels it. */
  private async step<End>(run: (lock: Lock) => Promise<End>): Promise<End | undefined> {
    const lock = takeLock(PAYMENT_LOCK);
    lock?.blockBack();
    return lock && Promise.race([run(lock), lock.lost]).finally(lock.release);
  }

  private async post(ended: OpenPayment, lock: Lock): Promise<void> {
    if (!ended.outcome || !lock.isHeld()) return;
    this.show({ stage: 'posting' });
    // Until now, the client tapped on the gateway's page.
    const shieldAnswer = answerShield.watch();
    const answer = await deliver(ended);
    if (!answer) return;
    shieldAnswer();
    if (answer.kind === 'done') {
      void forgetPayment(loginID());
      this.show({ ...ended, stage: 'ended', end: 'paid', isOpen: false, message: answer.text });
    } else this.show(pending(ended, answer.kind === 'refused' ? answer.infoMsg : undefined));
  }
}

/** Checks the UPI ID, if there is one, and creates the gateway's order. No money is moved yet. */
async function prepare(client: string, request: PayInRequest, lock: Lock) {
  const calls = new CallGroup();
  void lock.lost.then(() => calls.cancel());
  try {
    if (request.type === MODE.UPI) {
      const { status, description } = await calls.ask(getVpaValidation, { vpa: request.vpa });
      if (status !== 'true') return { upiError: description ?? '' };
      void storeItem(upiKey(client), request.vpa);
    }
    return await calls.ask(getFundsPayInDetails, request);
  } catch (error) {
    return { failure: failureOf(error) };
  }
}

/** Sends an outcome until the server has accepted it. Returns the last answer, or undefined after a logout. */
async function deliver({ transactionID, outcome }: OpenPayment) {
  const epoch = loginEpoch();
  const lastTry = performance.now() + TRYING_TIME;
  let answer: WriteOutcome<{ msg: string }> | undefined;
  for (const pause of PAUSES) {
    if (performance.now() + pause > lastTry) break;
    if (pause > 0) await new Promise((resume) => setTimeout(resume, pause));
    if (!outcome || epoch !== loginEpoch()) return undefined;
    // By its ID, because that of a failed payment may still be on its way when the next one ends.
    answer = await sendWrite(postOutcome, outcome, { id: transactionID });
    if (!answer || answer.kind === 'done') break;
  }
  return epoch === loginEpoch() ? answer : undefined;
}

export const payment = new Payment();
