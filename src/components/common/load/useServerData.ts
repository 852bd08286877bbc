import { useCallback, useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import type { Resource } from '@/services/api/serverWrite';
import { onWritten } from '@/services/api/writeLocks';
import { DataLoader, type DataSource, type Loaded, NOT_LOADED, needsMessage } from './DataLoader';
import type { RowSource } from './KnownRows';
import { AFTER_ABSENCE, type ReloadTrigger, Visits } from './Visits';

export interface DataOptions<Data> extends DataSource<Data> {
  /** Identifies what is loaded. Another key starts from nothing. */
  key?: string;
  /** Loads nothing while true. The data stays. */
  paused?: boolean;
  /** Default: focus. When polling: all. With pages: none, because the client would lose their scroll position. */
  reloadOn?: readonly ReloadTrigger[];
  /** Loads again after a write that has changed this, or may have. */
  changedBy?: Resource;
  /** Cancels a pending load when the screen loses focus, and starts it again on return. Default: true. */
  cancelOnBlur?: boolean;
  /** For rows that the client can change: `ORDERS.in((reply) => reply.orders)`. */
  knownRows?: (loader: RowSource<Data>) => () => void;
}

export interface ServerData<Data> extends Loaded<Data> {
  /** Loading after a pull to refresh. */
  refreshing: boolean;
  /** For "Try Again": drops the data and shows the spinner. */
  reload: () => void;
  /** For a pull to refresh. */
  refresh: () => void;
  /** Loads again in the background. */
  update: () => void;
  loadMore: () => void;
  /** Changes the data without a call to the server. */
  replace: (change: (shown: Data) => Data) => void;
}

/**
 * Data from the server, loaded when its screen or page gets focus. Without an `onFailure`, the screen shows its usual
 * message when a load fails.
 *
 *   const funds = useServerData({ load: ({ ask }) => ask(getFunds, {}) });
 *   return funds.data ? <Balance funds={funds.data} /> : <ListStates list={funds} empty={…} />;
 */
export function useServerData<Data>(options: DataOptions<Data>): ServerData<Data> {
  const { key, paused = false, cancelOnBlur = true, changedBy } = options;
  const { onFailureResp } = useScreen();
  const [loader] = useState(() => new DataLoader(options));
  const [visits] = useState(() => new Visits(loader));
  loader.source = {
    ...options,
    onFailure:
      options.onFailure ??
      ((failure) => {
        if (needsMessage(failure, loader.getSnapshot().state)) onFailureResp(failure);
      }),
  };

  // Even with `cancelOnBlur` false, a load is cancelled when the key changes or the screen is unmounted.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key is the reason to cancel
  useEffect(() => () => void loader.cancel(), [loader, key]);

  useEffect(() => changedBy && onWritten(changedBy, visits.outdate), [changedBy, visits]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it reads every answer in the same way
  useEffect(() => options.knownRows?.(loader), [loader]);

  const triggers = triggersOf(options).join();
  const wasPaused = useRef(false);
  useWhileFocused(
    useCallback(() => {
      const afterPause = wasPaused.current;
      wasPaused.current = paused;
      if (paused) return;
      return visits.begin({
        key,
        reloadOn: triggers.split(',') as ReloadTrigger[],
        cancelOnBlur,
        afterPause,
      });
    }, [visits, key, paused, triggers, cancelOnBlur]),
  );

  const actions = useMemo(
    () => ({
      reload: () => loader.restart('retry'),
      refresh: () => loader.again('pull'),
      update: () => loader.again('update'),
      loadMore: loader.loadMore,
      replace: (change: (shown: Data) => Data) =>
        loader.replace((shown) => (shown === undefined ? undefined : change(shown))),
    }),
    [loader],
  );
  const snapshot = useSyncExternalStore(loader.subscribe, loader.getSnapshot, loader.getSnapshot);
  // Otherwise the last key's data would be shown for one frame.
  const shown = visits.isAt(key) || options.keepData ? snapshot : NOT_LOADED;
  return useMemo(() => ({ ...shown, refreshing: shown.pending === 'pull', ...actions }), [shown, actions]);
}

function triggersOf<Data>({ reloadOn, pollEvery, nextPage }: DataOptions<Data>): readonly ReloadTrigger[] {
  if (reloadOn) return reloadOn;
  if (pollEvery !== undefined) return AFTER_ABSENCE;
  return nextPage ? [] : ['focus'];
}
