import { Asking } from '@/components/common/load/asking';
import { failureOf } from '@/components/common/load/DataLoader';
import { LOCAL_STORE } from '@/constants/localStore';
import { type CheckoutPage, openCheckout } from '@/platform/checkout';
import { clearShownNotifications } from '@/platform/notifications';
import { getItem, storeItem } from '@/platform/storage';
import type { RequestFailure } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import { serverWrite } from '@/services/api/serverWrite';
import { loginEpoch, onLoginEpoch } from '@/services/api/sessionExpiry';
import { type Lock, takeLock } from '@/services/api/writeLocks';
import { storeRazorpayStatus } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';
import { Observable } from '@/utils/Observable';
import { getFundsPayInDetails, getVpaValidation, sendTransactionResponse } from '../fundsCalls';
import type { PayInRequest } from '../fundsRecords';
import { forgetPayment, keepPayment, keptPayment, type OpenPayment } from './keptPayment';
import { checkoutOptions, MODE, transactionResponse } from './payInRules';

/** Milliseconds before each of the five tries to post an outcome. */
const PAUSES = [0, 1000, 2000, 3000, 5000];

const postOutcome = serverWrite(sendTransactionResponse, {
  doneText: ({ msg }) => (typeof msg === 'string' ? msg : undefined),
  changes: ['funds'],
});

export interface PaymentResult extends OpenPayment {
  /** The server has taken the outcome. */
  posted: boolean;
  /** The server's word on it, if it gave any. */
  message?: string;
}

type PaymentState =
  | { stage: 'choosing' | 'preparing' | 'posting' }
  | { stage: 'checkout'; page: CheckoutPage }
  | { stage: 'result'; result: PaymentResult };

/** Why no checkout was opened. */
type Hindrance = { upiError: string } | { failure: RequestFailure };

/** The payment that may have cost the client money which the server knows nothing of. No other can be made. */
export function unconfirmed(state: PaymentState): PaymentResult | undefined {
  const result = state.stage === 'result' ? state.result : undefined;
  return result?.posted || result?.outcome?.status === 'false' ? undefined : result;
}

const loginID = () => rootStore.getState().loginStore.loginID;
const upiKey = () => `${LOCAL_STORE.UPI} ${loginID()}`;

/** The last one that the server accepted from this client. */
export const storedUpiID = () => getItem(upiKey());

/** One payment at a time, from the button to its result. It lives outside the screen, which only draws it. */
class Payment extends Observable<PaymentState> {
  constructor() {
    super({ stage: 'choosing' });
    onLoginEpoch(() => this.enter({ stage: 'choosing' }));
  }

  pay(request: PayInRequest): Promise<Hindrance | undefined> {
    return this.step('choosing', async (lock) => {
      const client = loginID();
      this.enter({ stage: 'preparing' });
      if ((await this.recall()) || !lock.isHeld()) return undefined;
      clearShownNotifications();
      const order = await prepare(request, lock);
      if (!lock.isHeld()) return undefined;
      if (!('pgData' in order)) {
        this.enter({ stage: 'choosing' });
        return order;
      }
      const begun = { transactionID: order.echoDetails.merchantTransNo, amount: request.amount };
      void keepPayment(client, begun);
      const end = await openCheckout(checkoutOptions(order, request.type), (page) =>
        this.enter({ stage: 'checkout', page }),
      );
      const ended = { ...begun, outcome: transactionResponse(end, order) };
      if ('paid' in end) void keepPayment(client, ended);
      else forgetPayment(client);
      await this.post(ended, lock);
      return undefined;
    });
  }

  /** Takes up the payment that an earlier session of this client left open, if there is one. */
  async recall(): Promise<OpenPayment | undefined> {
    const epoch = loginEpoch();
    const open = await keptPayment(loginID());
    if (!open || epoch !== loginEpoch()) return undefined;
    this.enter({ stage: 'result', result: { ...open, posted: false } });
    return open;
  }

  /** The same outcome once more, never a new payment. */
  readonly postAgain = (): void => {
    const state = this.snapshot;
    if (state.stage === 'result') void this.step('result', (lock) => this.post(state.result, lock));
  };

  /** An unconfirmed payment stays for the client's next visit. */
  readonly closeResult = (): void => {
    if (this.snapshot.stage === 'result' && !unconfirmed(this.snapshot)) this.enter({ stage: 'choosing' });
  };

  /** The client's own decision, so that a payment which can never be confirmed doesn't bar all others. */
  readonly giveUp = (): void => {
    if (!unconfirmed(this.snapshot)) return;
    forgetPayment(loginID());
    this.enter({ stage: 'choosing' });
  };

  /** Every way back waits while a step runs. The end of the login abandons it. */
  private async step<End>(from: PaymentState['stage'], run: (lock: Lock) => Promise<End>) {
    const lock = this.snapshot.stage === from ? takeLock('payment', true) : undefined;
    return lock && Promise.race([run(lock), lock.lost]).finally(lock.release);
  }

  private async post(open: OpenPayment, lock: Lock): Promise<void> {
    const { outcome } = open;
    if (!outcome || !lock.isHeld()) return;
    this.enter({ stage: 'posting' });
    const result: PaymentResult = { ...open, posted: false };
    for (const pause of PAUSES) {
      if (pause > 0) await new Promise((resume) => setTimeout(resume, pause));
      const answer = lock.isHeld() && (await sendWrite(postOutcome, outcome));
      if (!answer || !lock.isHeld()) return;
      if (answer.kind === 'done') {
        forgetPayment(loginID());
        this.enter({ stage: 'result', result: { ...result, posted: true, message: answer.text } });
        return;
      }
      result.message = answer.kind === 'refused' ? answer.infoMsg : undefined;
    }
    this.enter({ stage: 'result', result });
  }

  private enter(state: PaymentState): void {
    rootStore.dispatch(storeRazorpayStatus(state.stage !== 'choosing' && state.stage !== 'result'));
    this.show(state);
  }
}

/** Has the UPI ID checked, where one is used, and the gateway's order made. Neither moves money. */
async function prepare(request: PayInRequest, lock: Lock) {
  const asking = new Asking();
  void lock.lost.then(() => asking.cancel());
  try {
    if (request.type === MODE.UPI) {
      const { status, description } = await asking.ask(getVpaValidation, { vpa: request.vpa });
      if (status !== 'true') return { upiError: description ?? '' };
      void storeItem(upiKey(), request.vpa);
    }
    return await asking.ask(getFundsPayInDetails, request);
  } catch (error) {
    return { failure: failureOf(error) };
  }
}

export const payment = new Payment();
