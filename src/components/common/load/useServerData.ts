import { useCallback, useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import type { Resource } from '@/services/api/serverWrite';
import { onWritten } from '@/services/api/writeLocks';
import { DataLoader, type DataSource, type Loaded, NOT_LOADED, needsMessage } from './DataLoader';
import type { RowSource } from './KnownRows';
import { AFTER_ABSENCE, type ReloadTrigger, Visits } from './Visits';

export interface DataOptions<Data> extends DataSource<Data> {
  /** Names what is asked for: another key loads anew. */
  key?: string;
  /** Nothing is asked meanwhile, and what is shown stays. */
  paused?: boolean;
  /** By default focus; when polling, all triggers; with pages none, because the client would lose their place. */
  reloadOn?: readonly ReloadTrigger[];
  /** Loads again after a write that changed this, or may have. */
  changedBy?: Resource;
  /** Leaving the screen drops a load under way, which starts again on the return. */
  cancelOnBlur?: boolean;
  /** For rows that can be acted on: `ORDERS.in((reply) => reply.orders)`. */
  knownRows?: (loader: RowSource<Data>) => () => void;
}

export interface ServerData<Data> extends Loaded<Data> {
  /** A pull is under way. */
  refreshing: boolean;
  /** "Try Again": from nothing, with the spinner. */
  reload: () => void;
  /** A pull. */
  refresh: () => void;
  /** Silently, as after a write. */
  update: () => void;
  loadMore: () => void;
  /** Changes what is shown, without asking the server. */
  replace: (change: (shown: Data) => Data) => void;
}

/**
 * Something that a server sent, loaded when its screen or page gains focus. Without an `onFailure` of its own, the
 * screen tells of failures as of any other.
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

  // A load that outlives the focus still ends with its key and with its screen.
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
  // Not even for one frame does the data of one key stand under the heading of the next.
  const shown = visits.isAt(key) || options.keepData ? snapshot : NOT_LOADED;
  return useMemo(() => ({ ...shown, refreshing: shown.pending === 'pull', ...actions }), [shown, actions]);
}

function triggersOf<Data>({ reloadOn, pollEvery, nextPage }: DataOptions<Data>): readonly ReloadTrigger[] {
  if (reloadOn) return reloadOn;
  if (pollEvery !== undefined) return AFTER_ABSENCE;
  return nextPage ? [] : ['focus'];
}
