import { onAppStateChange } from '@/platform/appState';
import { onReconnect } from '@/platform/network';
import { wasToday } from '@/services/serverToday';
import { Observable } from '@/utils/Observable';
import { type Begin, CallGroup, type Calls } from './CallGroup';
import type { Resource } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';
import { onWritten } from './writeLocks';

/** When the client last came back to the app, or the phone joined another network. */
let cameBackAt = Number.NEGATIVE_INFINITY;
const comeBack = () => {
  cameBackAt = performance.now();
};
onAppStateChange((state) => state === 'active' && comeBack());
onReconnect(comeBack);

interface Running<Value> {
  calls: CallGroup;
  begunAt: number;
  reply: Promise<Value>;
  waiting: number;
}

/**
 * A reply that several screens need, such as a list of filters. The first that needs it loads it, and the app keeps it
 * until the session or the day ends, or a write has changed it. Whoever needs it meanwhile waits for the same load, which
 * is cancelled when nobody does any more.
 *
 *   export const BANKS = new KeptReply(({ ask }) => ask(getBanks, {}));
 *   const banks = useServerData({ load: ({ kept }) => kept(BANKS) });
 */
export class KeptReply<Value> extends Observable<Value | undefined> {
  private running: Running<Value> | undefined;
  private askedAt = 0;
  /** Nothing has changed it since. */
  private isCurrent = false;

  constructor(
    private readonly load: (calls: Calls) => Promise<Value>,
    changedBy?: Resource,
  ) {
    super(undefined);
    const outdate = () => {
      this.running = undefined;
      this.isCurrent = false;
    };
    if (changedBy) onWritten(changedBy, outdate);
    onLoginEpoch(() => {
      outdate();
      this.show(undefined);
    });
  }

  /** The day has ended since the copy was asked for. */
  isFromEarlierDay(): boolean {
    return this.snapshot !== undefined && !wasToday(this.askedAt);
  }

  /** For `CallGroup`: gives the copy, or loads it. */
  readonly read: Begin<Value> = (resolve, reject) => {
    if (this.snapshot === undefined || !this.isCurrent || this.isFromEarlierDay())
      return this.renew(resolve, reject);
    resolve(this.snapshot);
    return undefined;
  };

  /** For `CallGroup`: loads a new one, or waits for the one that is on its way. */
  readonly renew: Begin<Value> = (resolve, reject) => {
    // A call from before the client came back may never be answered.
    const running = this.running && this.running.begunAt >= cameBackAt ? this.running : this.start();
    running.waiting += 1;
    running.reply.then(resolve, reject);
    return {
      cancel: () => {
        running.waiting -= 1;
        if (running.waiting > 0) return;
        running.calls.cancel();
        if (this.running === running) this.running = undefined;
      },
    };
  };

  private start(): Running<Value> {
    const calls = new CallGroup();
    const askedAt = Date.now();
    const running = { calls, begunAt: performance.now(), reply: this.load(calls), waiting: 0 };
    const end = (outcome?: { value: Value }) => {
      if (this.running !== running) return;
      this.running = undefined;
      if (!outcome) return;
      this.askedAt = askedAt;
      this.isCurrent = true;
      this.show(outcome.value);
    };
    this.running = running;
    running.reply.then(
      (value) => end({ value }),
      () => end(),
    );
    return running;
  }
}
