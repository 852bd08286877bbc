import { checkForReqFailed } from './checkForReqFailed';
import type { RequestFailure } from './placeRequest';

export type LoadState = 'loading' | 'data' | 'empty' | 'failed';

export type LoadReason =
  | 'first'
  /** Other data is loaded: for another tab, filter or symbol. */
  | 'query'
  | 'focus'
  | 'pull'
  | 'retry'
  | 'poll'
  /** The app is active again, or a pause has ended. */
  | 'resume'
  | 'online'
  | 'update'
  /** A write has changed the data, or may have. */
  | 'written'
  /** The client is about to act on the data, which isn't fresh. */
  | 'check'
  | 'page';

/** Loads that the client hasn't asked for. They bring newer data for what is shown, and change nothing else. */
const OWN: readonly LoadReason[] = ['focus', 'poll', 'resume', 'online', 'written', 'check'];

export const isOwn = (reason: LoadReason): boolean => OWN.includes(reason);

export interface Loaded<Data> {
  state: LoadState;
  /** Also set in the state `empty` if a reply said so, but not after a refusal. */
  data: Data | undefined;
  /** Why a load is running. Not set for a poll, which renders nothing before its reply. */
  pending: LoadReason | undefined;
  /** Whether there may be a next page, or calls for it failed. */
  pages: 'more' | 'ended' | 'failed';
  /** A write has changed the data, or may have, or the day has ended, and it hasn't been loaded since. */
  outdated: boolean;
  /** It has, but so soon after a write without an answer that this may still be carried out. */
  unsure: boolean;
  /** The client has chosen something else, and this still answers the last query: see `keepData`. */
  superseded: boolean;
  /** The last load has failed, so this is older than it should be. */
  stale: boolean;
  /**
   * Another one means that the client gets to see other data: the first, or that of a choice. Newer data leaves them where
   * they have scrolled to, also after a pull.
   */
  round: number;
}

export const NOT_LOADED: Loaded<never> = {
  state: 'loading',
  data: undefined,
  pending: undefined,
  pages: 'more',
  outdated: false,
  unsure: false,
  superseded: false,
  stale: false,
  round: 0,
};

/** Whether the data may turn out to have changed: the client can't act on it yet, only look at it or end something. */
export const isAwaited = ({ outdated, superseded, pending }: Loaded<unknown>): boolean =>
  outdated || superseded || (pending !== undefined && pending !== 'page');

/**
 * Whether the client waits for the answer to a choice, which what is shown doesn't give. They may also have chosen the
 * same again, for the newest figures.
 */
export const awaitsChoice = ({ superseded, pending }: Pick<Loaded<unknown>, 'superseded' | 'pending'>) =>
  superseded || pending === 'query' || pending === 'update';

/** Whether a failure needs a message beside the "Try Again" view, which already explains a time-out. */
export const needsMessage = (failure: RequestFailure, state: LoadState): boolean =>
  state !== 'failed' || !checkForReqFailed(failure);
