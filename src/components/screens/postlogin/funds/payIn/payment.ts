import { Asking, CallFailed } from '@/components/common/load/asking';
import { LOCAL_STORE } from '@/constants/localStore';
import { type CheckoutPage, openCheckout } from '@/platform/checkout';
import { clearShownNotifications } from '@/platform/notifications';
import { getItem, storeItem } from '@/platform/storage';
import type { RequestFailure } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import { serverWrite } from '@/services/api/serverWrite';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { type Lock, takeLock } from '@/services/api/writeLocks';
import { storeRazorpayStatus } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';
import { Observable } from '@/utils/Observable';
import { getFundsPayInDetails, getVpaValidation, sendTransactionResponse } from '../fundsCalls';
import type { PayInRequest, TransactionResponseData } from '../fundsRecords';
import { checkoutOptions, MODE, transactionResponse } from './payInRules';

/** Milliseconds before each of the five tries to post an outcome. */
const PAUSES = [0, 1000, 2000, 3000, 5000];

const postOutcome = serverWrite(sendTransactionResponse, { doneText: ({ msg }) => msg, changes: ['funds'] });

export interface PaymentResult {
  outcome: TransactionResponseData;
  amount: PayInRequest['amount'];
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

const upiKey = () => `${LOCAL_STORE.UPI} ${rootStore.getState().loginStore.loginID}`;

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
      this.enter({ stage: 'preparing' });
      clearShownNotifications();
      const order = await prepare(request, lock);
      if (!lock.isHeld()) return undefined;
      if (!('pgData' in order)) {
        this.enter({ stage: 'choosing' });
        return order;
      }
      const outcome = await openCheckout(checkoutOptions(order, request.type), (page) =>
        this.enter({ stage: 'checkout', page }),
      );
      await this.post({ outcome: transactionResponse(outcome, order), amount: request.amount }, lock);
      return undefined;
    });
  }

  /** The same outcome once more, never a new payment. */
  readonly postAgain = (): void => {
    const state = this.snapshot;
    if (state.stage === 'result') void this.step('result', (lock) => this.post(state.result, lock));
  };

  /** The proof of a payment that the server has not answered waits for the client's next visit. */
  readonly closeResult = (): void => {
    if (this.snapshot.stage !== 'result') return;
    const { outcome, posted, message } = this.snapshot.result;
    if (posted || message || outcome.status === 'false') this.enter({ stage: 'choosing' });
  };

  /** Every way back waits while a step runs. The end of the login abandons it. */
  private async step<End>(from: PaymentState['stage'], run: (lock: Lock) => Promise<End>) {
    const lock = this.snapshot.stage === from ? takeLock('payment', true) : undefined;
    return lock && Promise.race([run(lock), lock.lost]).finally(lock.release);
  }

  private async post(
    { outcome, amount }: Pick<PaymentResult, 'outcome' | 'amount'>,
    lock: Lock,
  ): Promise<void> {
    if (!lock.isHeld()) return;
    this.enter({ stage: 'posting' });
    const result: PaymentResult = { outcome, amount, posted: false };
    for (const pause of PAUSES) {
      if (pause > 0) await new Promise((resume) => setTimeout(resume, pause));
      const answer = lock.isHeld() && (await sendWrite(postOutcome, outcome));
      if (!answer) return;
      if (answer.kind === 'done') {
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
    if (error instanceof CallFailed) return { failure: error.failure };
    throw error;
  }
}

export const payment = new Payment();
