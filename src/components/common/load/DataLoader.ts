import { checkForReqFailed } from '@/components/common/list/checkForReqFailed';
import { ERROR_INFOID } from '@/constants/codes';
import { recordError } from '@/platform/crashReporter';
import { CallFailed } from '@/services/api/ask';
import type { RequestFailure } from '@/services/api/placeRequest';
import { Observable } from '@/utils/Observable';
import { CallGroup } from './CallGroup';

export type LoadState = 'loading' | 'data' | 'empty' | 'failed';

export type LoadReason =
  | 'first'
  /** Other data is loaded: for another tab, filter or symbol. */
  | 'key'
  | 'focus'
  | 'pull'
  | 'retry'
  | 'poll'
  /** The app is active again, or a pause has ended. */
  | 'resume'
  | 'online'
  | 'update'
  | 'page';

export interface Load extends Pick<CallGroup, 'ask' | 'askWhole'> {
  reason: LoadReason;
}

export interface DataSource<Data> {
  /** Makes the data from one or more calls. If it throws, the load has failed. */
  load: (load: Load) => Promise<Data>;
  /** The data with the next page added, or undefined when there is none. A "no data" refusal ends the pages too. */
  nextPage?: (shown: Data, load: Load) => Promise<Data> | undefined;
  isEmpty?: (data: Data) => boolean;
  /** Refusals that mean "no data". */
  emptyInfoIDs?: readonly string[];
  /** Makes data from a refusal, so that the load counts as successful. */
  fromRefusal?: (refusal: RequestFailure, shown: Data | undefined) => Data | undefined;
  /**
   * Keeps showing the last key's data until the next key's has loaded. If that fails the data is dropped, unless it is
   * right for every key, such as the same rows in another order.
   */
  keepData?: boolean | 'despiteFailure';
  /** Whether a failure clears the data that is shown. By default it stays. */
  clearOn?: (failure: RequestFailure) => boolean;
  /** Milliseconds between an answer and the next poll. After a failure, polling resumes with the next success. */
  pollEvery?: number;
  onData?: (data: Data, reason: LoadReason) => void;
  /** Also called for "no data": such a refusal may carry figures in `resp.data`. */
  onRefusal?: (refusal: RequestFailure) => void;
  /** Not called for "no data". */
  onFailure?: (failure: RequestFailure, reason: LoadReason) => void;
}

export interface Loaded<Data> {
  state: LoadState;
  /** Also set in the state `empty` if a reply said so, but not after a refusal. */
  data: Data | undefined;
  /** Why a load is running. Not set for a poll, which renders nothing before its reply. */
  pending: LoadReason | undefined;
  /** Whether there may be a next page, or calls for it failed. */
  pages: 'more' | 'ended' | 'failed';
  /** A write has changed the data, or may have. The client can't act on it until it is loaded again. */
  outdated: boolean;
}

export const NOT_LOADED: Loaded<never> = {
  state: 'loading',
  data: undefined,
  pending: undefined,
  pages: 'more',
  outdated: false,
};

/** Whether the client must wait before acting on the data: it is outdated, or one of these loads is running. */
export const isAwaited = (
  { outdated, pending }: Pick<Loaded<unknown>, 'outdated' | 'pending'>,
  loads: readonly LoadReason[],
): boolean => outdated || loads.some((reason) => reason === pending);

/** Whether a failure needs a message beside the "Try Again" view, which already explains a time-out. */
export const needsMessage = (failure: RequestFailure, state: LoadState): boolean =>
  state !== 'failed' || !checkForReqFailed(failure);

/**
 * Loads data and holds its state. Only the newest load counts. If a load fails while data is shown, the data stays,
 * unless a write has outdated it.
 */
export class DataLoader<Data> extends Observable<Loaded<Data>> {
  private calls: CallGroup | undefined;
  /** The data still belongs to the last key: see `keepData`. */
  private isOfLastKey = false;
  /** The client scrolled to the end of the list while another load was running. */
  private pageWanted = false;
  private mayPoll = true;
  private poll: ReturnType<typeof setTimeout> | undefined;

  constructor(public source: DataSource<Data>) {
    super(NOT_LOADED);
  }

  /** Drops the data and loads. */
  restart(reason: LoadReason): void {
    this.isOfLastKey = Boolean(this.source.keepData) && this.snapshot.state === 'data';
    this.load(reason, this.isOfLastKey ? this.snapshot : this.nothing());
  }

  /** Loads again while the data stays. Starts at the first page. */
  again(reason: LoadReason): void {
    this.load(reason, this.snapshot.state === 'failed' && reason !== 'pull' ? this.nothing() : this.snapshot);
  }

  /** A write has changed the data, or may have. Cancels the running load, which may bring the old state. */
  outdate(): void {
    this.stop();
    const { state } = this.snapshot;
    // An empty list may have rows now.
    const shown = state === 'empty' ? NOT_LOADED : this.snapshot;
    this.show({ ...shown, pending: undefined, outdated: true });
  }

  /** Loads outdated data again. Resolves to whether it is up to date now. */
  catchUp(): Promise<boolean> {
    if (this.snapshot.outdated && !this.snapshot.pending) this.again('update');
    return new Promise((resolve) => {
      const check = () => {
        const { outdated, pending } = this.snapshot;
        if (outdated && pending) return;
        stopWaiting();
        resolve(!outdated);
      };
      const stopWaiting = this.subscribe(check);
      check();
    });
  }

  /** Loads the next page, unless another load is running or the data is about to be replaced. */
  readonly loadMore = (): void => {
    const { state, data, pages, pending, outdated } = this.snapshot;
    if (state !== 'data' || data === undefined || this.isOfLastKey || outdated) return;
    if (this.calls) this.pageWanted = pending !== 'page';
    else if (pages !== 'ended') this.run('page', this.snapshot, (load) => this.source.nextPage?.(data, load));
  };

  /** For a change by the client. A running load may bring the old state, so it is started again. */
  readonly replace = (change: (shown: Data | undefined) => Data | undefined): void => {
    const data = change(this.snapshot.data);
    if (data === undefined) return;
    const next = { ...this.snapshot, state: this.stateOf(data), data };
    if (!this.calls) this.show(next);
    else if (next.pending !== 'page') this.load(next.pending ?? 'poll', next);
    else {
      this.stop();
      this.show({ ...next, pending: undefined });
      this.loadMore();
    }
  };

  /** Cancels the running load and the next poll. Returns whether the data still has to be loaded. */
  cancel(): boolean {
    const { pending } = this.snapshot;
    this.stop();
    if (pending) this.show({ ...this.snapshot, pending: undefined });
    return pending !== undefined && pending !== 'page';
  }

  /** Turns polling on or off. It starts with the next answer. */
  allowPolls(allowed: boolean): void {
    this.mayPoll = allowed;
    if (!allowed) clearTimeout(this.poll);
  }

  private nothing(): Loaded<Data> {
    return { ...NOT_LOADED, outdated: this.snapshot.outdated };
  }

  private stop(): void {
    clearTimeout(this.poll);
    this.pageWanted = false;
    this.calls?.cancel();
    this.calls = undefined;
  }

  private load(reason: LoadReason, meanwhile: Loaded<Data>): void {
    this.run(reason, meanwhile, (load) => this.source.load(load));
  }

  private run(reason: LoadReason, meanwhile: Loaded<Data>, make: (load: Load) => Promise<Data> | undefined) {
    const calls = new CallGroup();
    let work: Promise<Data> | undefined;
    try {
      work = make({ ask: calls.ask, askWhole: calls.askWhole, reason });
    } catch (error) {
      work = Promise.reject(error);
    }
    if (!work) {
      this.show({ ...meanwhile, pages: 'ended' });
      return;
    }
    this.stop();
    this.calls = calls;
    if (reason !== 'poll') this.show({ ...meanwhile, pending: reason });
    else if (meanwhile !== this.snapshot) this.show(meanwhile);

    const end = (outcome: () => void) => {
      if (calls.canceled) return;
      const { pageWanted } = this;
      this.stop();
      outcome();
      if (pageWanted) this.loadMore();
    };
    work
      .catch((error: unknown) => this.dataFromRefusal(error, reason))
      .then((data) => [data, this.stateOf(data)] as const)
      .then(
        ([data, state]) => end(() => this.answered(data, state, reason)),
        (error: unknown) => end(() => this.failed(failureOf(error), reason)),
      )
      .catch((error: unknown) => recordError('Load', String(error)));
  }

  private dataFromRefusal(error: unknown, reason: LoadReason): Data {
    const refused = error instanceof CallFailed && error.failure.kind === 'refused' && reason !== 'page';
    const { outdated, data: shown } = this.snapshot;
    const data = refused ? this.source.fromRefusal?.(error.failure, outdated ? undefined : shown) : undefined;
    if (data === undefined) throw error;
    return data;
  }

  private stateOf(data: Data): LoadState {
    if (data === undefined || data === null) throw new Error('The reply lacks its data');
    return this.source.isEmpty?.(data) ? 'empty' : 'data';
  }

  private answered(data: Data | undefined, state: LoadState, reason: LoadReason): void {
    this.isOfLastKey = false;
    if (data !== undefined) this.pollAgain();
    this.show({ ...NOT_LOADED, state, data });
    if (data !== undefined) this.source.onData?.(data, reason);
  }

  private failed(failure: RequestFailure, reason: LoadReason): void {
    const { emptyInfoIDs = [ERROR_INFOID.NO_DATA], clearOn, keepData } = this.source;
    const nothing = failure.infoID !== undefined && emptyInfoIDs.includes(failure.infoID);
    const shown = { ...this.snapshot, pending: undefined };
    const mayStay =
      shown.state === 'data' && !shown.outdated && (!this.isOfLastKey || keepData === 'despiteFailure');

    if (reason === 'page') {
      this.pollAgain();
      this.show({ ...shown, pages: nothing ? 'ended' : 'failed' });
    } else if (nothing) this.answered(undefined, 'empty', reason);
    else if (mayStay && !clearOn?.(failure)) this.show(shown);
    else {
      this.isOfLastKey = false;
      this.show({ ...this.nothing(), state: 'failed' });
    }
    if (failure.kind === 'refused') this.source.onRefusal?.(failure);
    if (!nothing) this.source.onFailure?.(failure, reason);
  }

  private pollAgain(): void {
    const { pollEvery } = this.source;
    if (pollEvery !== undefined && this.mayPoll) this.poll = setTimeout(() => this.again('poll'), pollEvery);
  }
}

/** Any other error was thrown while a reply was read, so that was incomplete. */
export function failureOf(error: unknown): RequestFailure {
  if (error instanceof CallFailed) return error.failure;
  recordError('Load', String(error));
  return { kind: 'incomplete' };
}
