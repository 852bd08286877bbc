import { checkForReqFailed } from '@/components/common/list/checkForReqFailed';
import { ERROR_INFOID } from '@/constants/codes';
import { recordError } from '@/platform/crashReporter';
import { CallFailed } from '@/services/api/ask';
import type { RequestFailure } from '@/services/api/placeRequest';
import { Observable } from '@/utils/Observable';
import { Asking } from './asking';

export type LoadState = 'loading' | 'data' | 'empty' | 'failed';

export type LoadReason =
  | 'first'
  /** Something else is asked for: another tab, filter or symbol. */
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

export interface Load extends Pick<Asking, 'ask' | 'askWhole'> {
  reason: LoadReason;
}

export interface DataSource<Data> {
  /** Makes the data of one call or of several. An error in it is a failed load. */
  load: (load: Load) => Promise<Data>;
  /** What is shown with the next page added; nothing when there is no next page. "No data" ends the pages too. */
  nextPage?: (shown: Data, load: Load) => Promise<Data> | undefined;
  isEmpty?: (data: Data) => boolean;
  /** Refusals that mean "nothing there". */
  emptyInfoIDs?: readonly string[];
  /** The data that a refusal brings, or leaves of what is shown: the load then counts as answered. */
  fromRefusal?: (refusal: RequestFailure, shown: Data | undefined) => Data | undefined;
  /**
   * Keeps the data of one key on screen until that of the next is there. If that fails the data goes, unless it
   * serves for every key: the same rows in another order, say.
   */
  keepData?: boolean | 'despiteFailure';
  /** The failures that take shown data away. Any other leaves it. */
  clearOn?: (failure: RequestFailure) => boolean;
  /** Milliseconds after an answer until the next silent load. A failure or refusal ends the polling until one comes. */
  pollEvery?: number;
  onData?: (data: Data, reason: LoadReason) => void;
  /** Any other refusal, also one that means "nothing there": it may carry figures in `resp.data`. */
  onRefusal?: (refusal: RequestFailure) => void;
  /** Nothing there, and a cancelled call, are no failures. */
  onFailure?: (failure: RequestFailure, reason: LoadReason) => void;
}

export interface Loaded<Data> {
  state: LoadState;
  /** In the state `empty` too, when that is what a reply said. */
  data: Data | undefined;
  /** Why a load is under way. A poll isn't told, so that it draws nothing before its reply. */
  pending: LoadReason | undefined;
  /** Whether there may be a next page, or asking for it failed. */
  pages: 'more' | 'ended' | 'failed';
  /** A write has changed the data, or may have: until it is read again, nothing is done with what is shown. */
  outdated: boolean;
}

export const NOT_LOADED: Loaded<never> = {
  state: 'loading',
  data: undefined,
  pending: undefined,
  pages: 'more',
  outdated: false,
};

/** Whether nothing may be done with the data yet: a write has outdated it, or one of these loads is under way. */
export const isAwaited = (
  { outdated, pending }: Pick<Loaded<unknown>, 'outdated' | 'pending'>,
  loads: readonly LoadReason[],
): boolean => outdated || loads.some((reason) => reason === pending);

/** Whether the client needs a message: of a time-out, the view in place of the data says all there is to say. */
export const needsMessage = (failure: RequestFailure, state: LoadState): boolean =>
  state !== 'failed' || !checkForReqFailed(failure);

/**
 * What a screen knows of something that a server sent. The newest load wins: an overtaken or cancelled one
 * changes nothing. A failure over data that is already shown leaves it, unless a write has outdated that; without
 * data the state says that it failed.
 */
export class DataLoader<Data> extends Observable<Loaded<Data>> {
  private asking: Asking | undefined;
  /** The data on screen belongs to the key before this one. */
  private borrowed = false;
  /** The list's end came into view while another load was under way. */
  private pageWanted = false;
  private mayPoll = true;
  private poll: ReturnType<typeof setTimeout> | undefined;

  constructor(public source: DataSource<Data>) {
    super(NOT_LOADED);
  }

  /** Starts from nothing. */
  restart(reason: LoadReason): void {
    this.borrowed = Boolean(this.source.keepData) && this.snapshot.state === 'data';
    this.load(reason, this.borrowed ? this.snapshot : this.nothing());
  }

  /** The same again, with what is shown in place. Pages begin anew. */
  again(reason: LoadReason): void {
    this.load(reason, this.snapshot.state === 'failed' && reason !== 'pull' ? this.nothing() : this.snapshot);
  }

  /** A write has changed the data, or may have. What is still on its way may be from before. */
  outdate(): void {
    this.stop();
    const { state } = this.snapshot;
    // What there was none of, there may be now.
    const shown = state === 'empty' ? NOT_LOADED : this.snapshot;
    this.show({ ...shown, pending: undefined, outdated: true });
  }

  /** For whoever acts on the data: reads it anew if it is outdated, and tells whether it is up to date now. */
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

  /** One page at a time, and none on top of data that is about to be replaced. */
  readonly loadMore = (): void => {
    const { state, data, pages, pending, outdated } = this.snapshot;
    if (state !== 'data' || data === undefined || this.borrowed || outdated) return;
    if (this.asking) this.pageWanted = pending !== 'page';
    else if (pages !== 'ended') this.run('page', this.snapshot, (load) => this.source.nextPage?.(data, load));
  };

  /** The client changed the data. A load that is under way may not know of that, so it is sent anew. */
  readonly replace = (change: (shown: Data | undefined) => Data | undefined): void => {
    const data = change(this.snapshot.data);
    if (data === undefined) return;
    const next = { ...this.snapshot, state: this.stateOf(data), data };
    if (!this.asking) this.show(next);
    else if (next.pending !== 'page') this.load(next.pending ?? 'poll', next);
    else {
      this.stop();
      this.show({ ...next, pending: undefined });
      this.loadMore();
    }
  };

  /** Drops the load under way and the next poll. Answers whether the data is left unanswered by that. */
  cancel(): boolean {
    const { pending } = this.snapshot;
    this.stop();
    if (pending) this.show({ ...this.snapshot, pending: undefined });
    return pending !== undefined && pending !== 'page';
  }

  /** Polls follow only the answers that come while they are allowed. */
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
    this.asking?.cancel();
    this.asking = undefined;
  }

  private load(reason: LoadReason, meanwhile: Loaded<Data>): void {
    this.run(reason, meanwhile, (load) => this.source.load(load));
  }

  private run(reason: LoadReason, meanwhile: Loaded<Data>, make: (load: Load) => Promise<Data> | undefined) {
    const asking = new Asking();
    let work: Promise<Data> | undefined;
    try {
      work = make({ ask: asking.ask, askWhole: asking.askWhole, reason });
    } catch (error) {
      work = Promise.reject(error);
    }
    if (!work) {
      this.show({ ...meanwhile, pages: 'ended' });
      return;
    }
    this.stop();
    this.asking = asking;
    if (reason !== 'poll') this.show({ ...meanwhile, pending: reason });
    else if (meanwhile !== this.snapshot) this.show(meanwhile);

    const end = (outcome: () => void) => {
      if (asking.canceled) return;
      const { pageWanted } = this;
      this.stop();
      outcome();
      if (pageWanted) this.loadMore();
    };
    work
      .catch((error: unknown) => this.broughtBy(error, reason))
      .then((data) => [data, this.stateOf(data)] as const)
      .then(
        ([data, state]) => end(() => this.answered(data, state, reason)),
        (error: unknown) => end(() => this.failed(failureOf(error), reason)),
      )
      .catch((error: unknown) => recordError('Load', String(error)));
  }

  private broughtBy(error: unknown, reason: LoadReason): Data {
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
    this.borrowed = false;
    if (data !== undefined) this.pollAgain();
    this.show({ ...NOT_LOADED, state, data });
    if (data !== undefined) this.source.onData?.(data, reason);
  }

  private failed(failure: RequestFailure, reason: LoadReason): void {
    const { emptyInfoIDs = [ERROR_INFOID.NO_DATA], clearOn, keepData } = this.source;
    const nothing = failure.infoID !== undefined && emptyInfoIDs.includes(failure.infoID);
    const shown = { ...this.snapshot, pending: undefined };
    const mayStay =
      shown.state === 'data' && !shown.outdated && (!this.borrowed || keepData === 'despiteFailure');

    if (reason === 'page') {
      this.pollAgain();
      this.show({ ...shown, pages: nothing ? 'ended' : 'failed' });
    } else if (nothing) this.answered(undefined, 'empty', reason);
    else if (mayStay && !clearOn?.(failure)) this.show(shown);
    else {
      this.borrowed = false;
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

/** An error in reading a reply means that it wasn't what it should be. */
export function failureOf(error: unknown): RequestFailure {
  if (error instanceof CallFailed) return error.failure;
  recordError('Load', String(error));
  return { kind: 'incomplete' };
}
