import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onReconnect } from '@/platform/network';
import type { DataLoader } from './DataLoader';
import { isAwaited } from './loaded';
import type { WrittenEnd } from './writeLocks';

/** For data that may have changed on the server while the client was away. */
export const AFTER_ABSENCE = ['focus', 'resume', 'online'] as const;

/** Events that reload data automatically. */
export type ReloadTrigger = (typeof AFTER_ABSENCE)[number];

interface Visit {
  reloadOn: readonly ReloadTrigger[];
  cancelOnBlur: boolean;
  /** Loading was paused and goes on, while the screen had focus all the time. */
  afterPause: boolean;
}

/** Loads data when its screen gets focus, and keeps it up to date until the screen loses focus. */
export class Visits<Data, Query> {
  /** What the next visit must load, whatever else it does. */
  private due: 'first' | 'query' | 'stale' | undefined = 'first';

  private visiting = false;

  constructor(private readonly loader: DataLoader<Data, Query>) {}

  /** Loads the data for another query, now or when the screen next has focus. */
  choose(query: Query): void {
    const { loader } = this;
    if (loader.isFor(query)) return;
    loader.choose(query);
    const { state, superseded } = loader.getSnapshot();
    // Whoever has the rows already doesn't wait for them. A choice that is taken back is shown from its start, though.
    const isInHand = loader.source.serves && state === 'data' && !superseded;
    if (this.visiting) loader.again(isInHand ? 'poll' : 'query');
    else if (this.due !== 'first') this.due = 'query';
  }

  /** The data has changed on the server: loads it now, or when the screen next has focus. */
  readonly outdate = (end: WrittenEnd): void => {
    this.loader.outdate(end);
    if (this.visiting) this.loader.again('written');
    else this.due ??= 'stale';
  };

  /** Returns the function that ends the visit. */
  begin({ reloadOn, cancelOnBlur, afterPause }: Visit): () => void {
    const { loader, due } = this;
    this.due = undefined;
    this.visiting = true;
    loader.allowPolls(currentAppState() === 'active');

    if (due === 'first' || due === 'query') loader.again(due);
    else {
      const { state, pending } = loader.getSnapshot();
      const unanswered = due || state === 'failed' || (state === 'loading' && !pending);
      if (unanswered || loader.isFromEarlierDay() || reloadOn.includes('focus'))
        loader.again(afterPause ? 'resume' : 'focus');
    }

    // A load from before may never be answered. After a write without an answer the client is told to check this
    // data, but its reload probably failed as well.
    const loadOn = (trigger: 'resume' | 'online') => {
      const loaded = loader.getSnapshot();
      const isMissing = loaded.state === 'failed' || loaded.state === 'loading';
      if (isMissing || isAwaited(loaded) || loader.isFromEarlierDay() || reloadOn.includes(trigger))
        loader.again(trigger);
    };
    const stopAppState = onAppStateChange((state) => {
      loader.allowPolls(state === 'active');
      if (state === 'active') loadOn('resume');
    });
    const stopNetwork = onReconnect(() => loadOn('online'));
    return () => {
      stopAppState();
      stopNetwork();
      loader.allowPolls(false);
      this.visiting = false;
      if (cancelOnBlur && loader.cancel()) this.due ??= 'stale';
    };
  }
}
