import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onReconnect } from '@/platform/network';
import type { DataLoader } from './DataLoader';

/** For what may have changed by itself while nobody looked. */
export const AFTER_ABSENCE = ['focus', 'resume', 'online'] as const;

/** What loads shown data again without the client asking for it. */
export type ReloadTrigger = (typeof AFTER_ABSENCE)[number];

interface Visit {
  key: string | undefined;
  reloadOn: readonly ReloadTrigger[];
  cancelOnBlur: boolean;
  /** The client never left: a pause has ended. */
  afterPause: boolean;
}

/** Loads when the client comes to see the data, and keeps it fresh while they stay. */
export class Visits<Data> {
  private last: { key: string | undefined; stale: boolean } | undefined;

  private visiting = false;

  constructor(private readonly loader: DataLoader<Data>) {}

  /** Whether the loader holds what this key names. */
  isAt(key: string | undefined): boolean {
    return this.last !== undefined && this.last.key === key;
  }

  /** The data has changed on the server: it is loaded now, or at the next visit. */
  readonly outdate = (): void => {
    this.loader.outdate();
    if (this.visiting) this.loader.again('update');
    else if (this.last) this.last.stale = true;
  };

  /** Lasts until the returned function is called. */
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

    // The line that lost a write's answer fails the load after it too, and the client is told to check this data.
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
