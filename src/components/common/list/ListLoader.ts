import { ERROR_INFOID } from '@/constants/codes';
import type { RequestFailure, RequestHandle, RequestOptions, Response } from '@/services/api/placeRequest';
import { Observable } from '@/utils/Observable';
import { checkForReqFailed } from './checkForReqFailed';

type ListState = 'loading' | 'data' | 'empty' | 'failed';

export interface ListSnapshot<Row> {
  state: ListState;
  rows: readonly Row[];
  /** A pull is under way over rows that stay on screen. */
  refreshing: boolean;
}

export interface ListSource<Reply, Row> {
  /** Sends the call, or the first of a chain of calls. */
  load: (answer: RequestOptions<Reply>) => RequestHandle;
  rows: (reply: Reply) => readonly Row[];
  /** Refusals that mean "nothing there". */
  emptyInfoIDs?: readonly string[];
  /** Keeps the rows of one list on screen until those of the next are there. */
  keepRows?: boolean;
  /** Milliseconds after a reply until the list is silently loaded again. */
  pollEvery?: number;
  onReply?: (response: Response<Reply>) => void;
  /** The server refused because nothing is there; such a refusal may carry figures of its own. */
  onEmpty?: (refusal: RequestFailure) => void;
  /** An empty list and a cancelled call are no failures. */
  onFailure?: (failure: RequestFailure) => void;
}

/** Whether the client needs a message: of a time-out, the view in place of the rows says all there is to say. */
export const needsMessage = (failure: RequestFailure, state: ListState): boolean =>
  state !== 'failed' || !checkForReqFailed(failure);

/**
 * What a list on screen knows of its rows. The newest load wins: an overtaken or cancelled one changes
 * nothing. A failure over rows that are already shown leaves them; without rows the list says that it failed.
 */
export class ListLoader<Reply, Row> extends Observable<ListSnapshot<Row>> {
  private pending: RequestHandle | undefined;
  private newest = 0;
  /** The rows on screen belong to the list before this one. */
  private borrowed = false;
  private poll: ReturnType<typeof setTimeout> | undefined;

  constructor(public source: ListSource<Reply, Row>) {
    super({ state: 'loading', rows: [], refreshing: false });
  }

  /** A new list: another tab, filter or first visit. */
  readonly reload = () => {
    this.borrowed = this.source.keepRows === true && this.snapshot.rows.length > 0;
    if (!this.borrowed) this.show({ state: 'loading', rows: [], refreshing: false });
    this.load();
  };

  /** The same list again, with its rows in place. */
  readonly refresh = () => {
    this.show({ ...this.snapshot, refreshing: true });
    this.load();
  };

  /** The same list again without a sign of it, as on the return to its screen. */
  readonly update = () => this.load();

  /** The client changed the list: these are its rows now. */
  readonly replaceRows = (rows: readonly Row[]) =>
    this.show({ ...this.snapshot, state: rows.length > 0 ? 'data' : 'empty', rows });

  /** Drops the load under way and the next poll. */
  cancel() {
    this.cancelPending();
    if (this.snapshot.refreshing) this.show({ ...this.snapshot, refreshing: false });
  }

  private load() {
    this.cancelPending();
    const mine = this.newest;
    const current = (answer: () => void) => {
      if (mine !== this.newest) return;
      this.pending = undefined;
      answer();
    };
    this.pending = this.source.load({
      onSuccess: (response) => current(() => this.replied(response)),
      onFailure: (failure) => current(() => this.failed(failure)),
    });
  }

  private cancelPending() {
    clearTimeout(this.poll);
    this.newest += 1;
    this.pending?.cancel();
    this.pending = undefined;
  }

  private replied(response: Response<Reply>) {
    const rows = this.source.rows(response.data);
    this.borrowed = false;
    this.show({ state: rows.length > 0 ? 'data' : 'empty', rows, refreshing: false });
    this.source.onReply?.(response);
    this.pollAgain();
  }

  private failed(failure: RequestFailure) {
    if (failure.kind === 'canceled') return;
    const { emptyInfoIDs = [ERROR_INFOID.NO_DATA] } = this.source;
    if (failure.infoID !== undefined && emptyInfoIDs.includes(failure.infoID)) {
      this.show({ state: 'empty', rows: [], refreshing: false });
      this.source.onEmpty?.(failure);
      this.pollAgain();
      return;
    }
    const rows = this.borrowed ? [] : this.snapshot.rows;
    this.show({ state: rows.length > 0 ? 'data' : 'failed', rows, refreshing: false });
    this.source.onFailure?.(failure);
  }

  private pollAgain() {
    const { pollEvery } = this.source;
    if (pollEvery !== undefined) this.poll = setTimeout(() => this.load(), pollEvery);
  }
}
