import { ERROR_INFOID } from '@/constants/codes';
import { recordError } from '@/platform/crashReporter';
import { wasToday } from '@/services/serverToday';
import { Observable } from '@/utils/Observable';
import { CallFailed, failureOf } from './ask';
import { CallGroup, type Calls } from './CallGroup';
import { isFresh, timeOfAnswer } from './freshness';
import { awaitsChoice, isOwn, type Loaded, type LoadReason, type LoadState, NOT_LOADED } from './loaded';
import type { RequestFailure } from './placeRequest';
import { loginEpoch } from './sessionExpiry';
import { LATE_WRITE, type WrittenEnd } from './writeLocks';

export interface Load extends Calls {
  reason: LoadReason;
  /** What is shown meanwhile is an earlier answer: the data, or that there is none. */
  hasAnswer: boolean;
}

export interface DataSource<Data, Query = undefined> {
  /** Makes the data from one or more calls. If it throws, the load has failed. */
  load: (load: Load, query: Query) => Promise<Data>;
  /** The data with the next page added, or undefined when there is none. A "no data" refusal ends the pages too. */
  nextPage?: (shown: Data, load: Load, query: Query) => Promise<Data> | undefined;
  isEmpty?: (data: Data) => boolean;
  /** Refusals that mean "no data". */
  emptyInfoIDs?: readonly string[];
  /** What the data is about. Unless `clearOn` clears it, what is shown stays after a later "no data" about the same. */
  staysFor?: string;
  /** Makes data from a refusal, so that the load counts as successful. */
  fromRefusal?: (refusal: RequestFailure, shown: Data | undefined) => Data | undefined;
  /** Keeps showing the last query's data until the next one's has loaded. If that fails, the data is dropped. */
  keepData?: boolean;
  /**
   * Keeps the last query's data even if the load for the next one fails. This then gets their query, so that the choice
   * on the screen goes back to it.
   */
  goBack?: (query: Query) => void;
  /** Whether the data that is shown answers the next query too. By default it answers only its own. */
  serves?: (shown: Data, query: Query) => boolean;
  /** Whether the failure of a load that the client has asked for clears the data that is shown. By default it stays. */
  clearOn?: (failure: RequestFailure) => boolean;
  /** Milliseconds between the end of a load and the next poll. Of several failures in a row, only the first is told. */
  pollEvery?: number;
  onData?: (data: Data, reason: LoadReason) => void;
  /** Also called for "no data": such a refusal may carry figures in `resp.data`. */
  onRefusal?: (refusal: RequestFailure) => void;
  /** Not called for "no data". */
  onFailure?: (failure: RequestFailure, reason: LoadReason) => void;
}

type End = 'answered' | 'failed' | 'canceled';

/** Loads data and holds its state. Only the newest load counts. If a load fails while data is shown, the data stays. */
export class DataLoader<Data, Query = undefined> extends Observable<Loaded<Data>> {
  private calls: CallGroup | undefined;
  /** Tells those who wait for the running load how it ended. */
  private tellEnd: ((end: End) => void) | undefined;
  private ending: Promise<End> | undefined;
  /** The query that the data answers. */
  private answered: Query;
  /** What was asked about last, and what the data is about: see `staysFor`. */
  private askedAbout: string | undefined;
  private answeredAbout: string | undefined;
  private answeredAt = Number.NEGATIVE_INFINITY;
  private askedAt = 0;
  /** When the data was asked for, by the phone's clock. */
  private askedOn = 0;
  /** The client scrolled to the end of the list while another load was running. */
  private pageWanted = false;
  private mayPoll = true;
  /** What is asked for before this may lack the latest write. */
  private unsureUntil = Number.NEGATIVE_INFINITY;
  private poll: ReturnType<typeof setTimeout> | undefined;

  constructor(
    public source: DataSource<Data, Query>,
    private query: Query,
  ) {
    super(NOT_LOADED);
    this.answered = query;
  }

  isFor(query: Query): boolean {
    return isSame(query, this.query);
  }

  /** The day has ended since the data was loaded. */
  isFromEarlierDay(): boolean {
    return !wasToday(this.askedOn);
  }

  /** Other data is wanted from now on. The caller loads it. */
  choose(query: Query): void {
    const { keepData, goBack, serves } = this.source;
    const { state, data } = this.snapshot;
    this.stop();
    this.query = query;
    // The last answer may have left out the part of the data that serves this query.
    this.answeredAt = Number.NEGATIVE_INFINITY;
    if ((keepData || goBack) && state === 'data' && data !== undefined) {
      const isServed = serves ? serves(data, query) : isSame(query, this.answered);
      this.show({ ...this.snapshot, pending: undefined, superseded: !isServed });
    } else this.show(this.nothing());
  }

  /** Drops the data and loads. */
  restart(reason: LoadReason): void {
    if (!this.isRepeat(reason)) this.load(reason, this.nothing());
  }

  /** Loads again while the data stays. Starts at the first page. */
  again(reason: LoadReason): void {
    if (this.isRepeat(reason)) return;
    const { state, pending } = this.snapshot;
    const keepsFailure = reason === 'pull' || reason === 'poll';
    // The client still waits for what they have asked for.
    const replaced = pending && pending !== 'page' && !isOwn(pending) && isOwn(reason);
    this.load(
      replaced ? pending : reason,
      state === 'failed' && !keepsFailure ? this.nothing() : this.snapshot,
    );
  }

  /** A write has changed the data, or may have. Cancels the running load, which may bring the old state. */
  outdate(end: WrittenEnd): void {
    const { state } = this.snapshot;
    // An empty list may have rows now.
    const shown = state === 'empty' ? this.nothing() : this.snapshot;
    if (end === 'unknown') this.unsureUntil = performance.now() + LATE_WRITE;
    this.stop();
    this.show({ ...shown, pending: undefined, outdated: true });
  }

  /**
   * For data that the client is about to act on: loads it again unless it is fresh. Resolves to whether it is now. Also
   * works while another screen has focus, but not beyond the end of the session.
   */
  async catchUp(): Promise<boolean> {
    const epoch = loginEpoch();
    while (!this.isFresh()) {
      if (!this.ending || this.snapshot.pending === 'page') this.again('check');
      const end = await this.ending;
      // A refusal may also be an answer: that there is nothing.
      if (epoch !== loginEpoch() || (end === 'failed' && !this.isFresh())) return false;
    }
    return true;
  }

  /** Loads the next page, unless another load is running or the data is about to be replaced. */
  readonly loadMore = (): void => {
    const { state, data, pages, pending, outdated, superseded } = this.snapshot;
    if (state !== 'data' || data === undefined || superseded || outdated) return;
    if (this.calls) this.pageWanted = pending !== 'page';
    else if (pages !== 'ended')
      this.run('page', this.snapshot, (load) => this.source.nextPage?.(data, load, this.query));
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

  /** Turns polling on or off. It starts with the end of the next load. */
  allowPolls(allowed: boolean): void {
    this.mayPoll = allowed;
    if (!allowed) clearTimeout(this.poll);
  }

  /** The client has pressed the same again. Whoever goes on doing so would never get an answer if it began anew. */
  private isRepeat(reason: LoadReason): boolean {
    return reason === this.snapshot.pending && !isOwn(reason);
  }

  private isFresh(): boolean {
    const { outdated, superseded } = this.snapshot;
    return !outdated && !superseded && isFresh(this.answeredAt);
  }

  private nothing(): Loaded<Data> {
    const { outdated, unsure, round } = this.snapshot;
    return { ...NOT_LOADED, outdated, unsure, round };
  }

  private stop(): void {
    clearTimeout(this.poll);
    this.pageWanted = false;
    this.calls?.cancel();
    this.calls = undefined;
    this.ending = undefined;
    this.tellEnd?.('canceled');
    this.tellEnd = undefined;
  }

  private load(reason: LoadReason, meanwhile: Loaded<Data>): void {
    // Whoever asks again doubts what is shown.
    if (reason !== 'poll') this.answeredAt = Number.NEGATIVE_INFINITY;
    const outdated = meanwhile.outdated || (meanwhile.state === 'data' && this.isFromEarlierDay());
    this.askedAt = performance.now();
    this.askedOn = Date.now();
    this.askedAbout = this.source.staysFor;
    // Before the next one begins, or a `KeptReply` would give it the old answer.
    this.stop();
    this.run(reason, outdated === meanwhile.outdated ? meanwhile : { ...meanwhile, outdated }, (load) =>
      this.source.load(load, this.query),
    );
  }

  private run(reason: LoadReason, meanwhile: Loaded<Data>, make: (load: Load) => Promise<Data> | undefined) {
    const calls = new CallGroup();
    const { ask, askWhole, kept, renewed } = calls;
    const hasAnswer = meanwhile.state === 'data' || meanwhile.state === 'empty';
    let work: Promise<Data> | undefined;
    try {
      work = make({ ask, askWhole, kept, renewed, reason, hasAnswer });
    } catch (error) {
      work = Promise.reject(error);
    }
    if (!work) {
      this.show({ ...meanwhile, pages: 'ended' });
      return;
    }
    this.stop();
    this.calls = calls;
    this.ending = new Promise((resolve) => {
      this.tellEnd = resolve;
    });
    if (reason !== 'poll') this.show({ ...meanwhile, pending: reason });
    else if (meanwhile !== this.snapshot) this.show(meanwhile);

    const end = (how: End, outcome: () => void) => {
      if (calls.canceled) return;
      const { pageWanted, tellEnd } = this;
      this.tellEnd = undefined;
      this.stop();
      outcome();
      tellEnd?.(how);
      if (pageWanted) this.loadMore();
    };
    work
      .catch((error: unknown) => this.dataFromRefusal(error, reason))
      .then((data) => [data, this.stateOf(data)] as const)
      .then(
        ([data, state]) => end('answered', () => this.take(data, state, reason)),
        (error: unknown) => end('failed', () => this.fail(failureOf(error), reason)),
      )
      .catch((error: unknown) => recordError('Load', String(error)));
  }

  private dataFromRefusal(error: unknown, reason: LoadReason): Data {
    const refused = error instanceof CallFailed && error.failure.kind === 'refused' && reason !== 'page';
    const { outdated, unsure, data: shown } = this.snapshot;
    const known = outdated || unsure ? undefined : shown;
    const data = refused ? this.source.fromRefusal?.(error.failure, known) : undefined;
    if (data === undefined) throw error;
    return data;
  }

  private stateOf(data: Data): LoadState {
    if (data === undefined || data === null) throw new Error('The reply lacks its data');
    return this.source.isEmpty?.(data) ? 'empty' : 'data';
  }

  private take(data: Data | undefined, state: LoadState, reason: LoadReason): void {
    if (reason !== 'page') {
      this.answeredAt = timeOfAnswer(this.askedAt);
      this.answered = this.query;
      this.answeredAbout = this.askedAbout;
    }
    const isNewer = this.snapshot.state === 'data' && !awaitsChoice(this.snapshot);
    const round = this.snapshot.round + (isNewer ? 0 : 1);
    const unsure = this.askedAt < this.unsureUntil;
    this.show({ ...NOT_LOADED, state, data, round, unsure });
    if (unsure) this.loadIn(this.unsureUntil - performance.now(), 'written');
    else this.pollAgain();
    if (data !== undefined) this.source.onData?.(data, reason);
  }

  private fail(failure: RequestFailure, reason: LoadReason): void {
    const { emptyInfoIDs = [ERROR_INFOID.NO_DATA], clearOn, goBack } = this.source;
    const nothing = failure.infoID !== undefined && emptyInfoIDs.includes(failure.infoID);
    const shown = { ...this.snapshot, pending: undefined };
    const mayStay = shown.state === 'data' && (!shown.superseded || goBack);
    const isKnown = reason === 'poll' && shown.stale;
    const isSameSubject = this.askedAbout !== undefined && this.askedAbout === this.answeredAbout;
    const outlastsNothing =
      isSameSubject && shown.state === 'data' && !shown.superseded && !clearOn?.(failure);

    if (reason === 'page') {
      this.pollAgain();
      this.show({ ...shown, pages: nothing ? 'ended' : 'failed' });
    } else if (nothing && !outlastsNothing) this.take(undefined, 'empty', reason);
    else {
      this.pollAgain();
      if (mayStay && (isOwn(reason) || !clearOn?.(failure))) this.stay(shown);
      else this.show({ ...this.nothing(), state: 'failed', stale: true });
    }
    if (failure.kind === 'refused') this.source.onRefusal?.(failure);
    // Whoever asked for a check tells what it means for them.
    if (!nothing && !isKnown && reason !== 'check') this.source.onFailure?.(failure, reason);
  }

  private stay(shown: Loaded<Data>): void {
    if (shown.superseded) {
      this.query = this.answered;
      this.source.goBack?.(this.answered);
    }
    this.show({ ...shown, superseded: false, stale: true });
  }

  private pollAgain(): void {
    if (this.source.pollEvery !== undefined) this.loadIn(this.source.pollEvery, 'poll');
  }

  private loadIn(time: number, reason: LoadReason): void {
    if (this.mayPoll) this.poll = setTimeout(() => this.again(reason), time);
  }
}

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
