import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { Observable } from '@/utils/Observable';
import { isTyped, type TradeForm } from './tradeRows';

/**
 * The trades that the client is entering. A notification that leads to a tab closes the report below their window, so
 * the next window goes on with them.
 */
class EnteredTrades extends Observable<TradeForm | undefined> {
  constructor() {
    super(undefined);
    onLoginEpoch(this.clear);
  }

  readonly areTyped = (): boolean => this.snapshot !== undefined && isTyped(this.snapshot);

  readonly begin = (form: TradeForm): void => this.show(form);

  readonly edit = (change: (form: TradeForm) => TradeForm): void =>
    this.show(this.snapshot && change(this.snapshot));

  readonly clear = (): void => this.show(undefined);
}

export const enteredTrades = new EnteredTrades();
