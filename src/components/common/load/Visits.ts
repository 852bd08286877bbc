import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onReconnect } from '@/platform/network';
import type { DataLoader } from './DataLoader';

/** For data that may have changed on the server while the client was away. */
export const AFTER_ABSENCE = ['focus', 'resume', 'online'] as const;

/** Events that reload data automatically. */
export type ReloadTrigger = (typeof AFTER_ABSENCE)[number];

interface Visit {
  key: string | undefined;
  reloadOn: readonly ReloadTrigger[];
  cancelOnBlur: boolean;
  /** Loading was paused and goes on, while the screen had focus all the time. */
  afterPause: boolean;
}

/** Loads data when its screen gets focus, and keeps it up to date until the screen loses focus. */
export class Visits<Data> {
  private last: { key: string | undefined; stale: boolean } | undefined;

  private visiting = false;

  constructor(private readonly loader: DataLoader<Data>) {}

  /** Whether the loader's data belongs to this key. */
  isAt(key: string | undefined): boolean {
    return this.last !== undefined && this.last.key === key;
  }

  /** The data has changed on the server: loads it now, or when the screen next has focus. */
  readonly outdate = (): void => {
    this.loader.outdate();
    if (this.visiting) this.loader.again('update');
    else if (this.last) this.last.stale = true;
  };

  /** Returns the function that ends the visit. */
  begin({ key, reloadOn, cancelOnBlur, afterPause }: Visit): () => void {
    const { loader, last } = this;
    const visit = { key, stale: false };
    this.last = visit;
    this.visiting = true;
    loader.allowPolls(currentAppState() === 'active');

    if (!last || last.key !== key) loader.restart(last ? 'key' : 'first');
    else {
      const { state, pending } = loader.getSnapshot();
      const unanswered = last.stale || state === 'failed' || (state === 'loading' && !pending);
      if (unanswered || reloadOn.includes('focus')) loader.again(afterPause ? 'resume' : 'focus');
    }

    // After a write without an answer the client is told to check this data, but its reload probably failed as well.
    const loadOn = (trigger: 'resume' | 'online') => {
      if (loader.getSnapshot().outdated || reloadOn.includes(trigger)) loader.again(trigger);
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
      if (cancelOnBlur && loader.cancel()) visit.stale = true;
    };
  }
}
