import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import { DataLoader, type DataSource } from '@/services/api/DataLoader';
import type { RowSource } from '@/services/api/KnownRows';
import { type Loaded, NOT_LOADED, needsMessage } from '@/services/api/loaded';
import type { Resource } from '@/services/api/serverWrite';
import { AFTER_ABSENCE, type ReloadTrigger, Visits } from '@/services/api/Visits';
import { onWritten } from '@/services/api/writeLocks';

/** What everything within is about, such as a share: what it has shown stays when a later load answers "no data". */
export const LoadSubject = createContext<string | undefined>(undefined);

export interface DataOptions<Data, Query = undefined> extends Omit<DataSource<Data, Query>, 'staysFor'> {
  /** What is asked for, such as the chosen filter, as plain data. Another query starts from nothing. */
  query?: Query;
  /** Loads nothing while true. The data stays. */
  paused?: boolean;
  /** Default: focus, and all for data that the client acts on. */
  reloadOn?: readonly ReloadTrigger[];
  /** The client acts on this: it is loaded again after a write that has changed it, or may have. */
  changedBy?: Resource;
  /** Cancels a pending load when the screen loses focus, and starts it again on return. Default: true. */
  cancelOnBlur?: boolean;
  /** For rows that the client can act on: `ORDERS.in((reply) => reply.orders)`. */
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
  /** After a write, which may have changed the data. */
  reread: () => void;
  /** For something that acts on all of the data: loads it again unless it is fresh. Undefined if that fails. */
  newest: () => Promise<Data | undefined>;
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
export function useServerData<Data, Query = undefined>(options: DataOptions<Data, Query>): ServerData<Data> {
  const { paused = false, cancelOnBlur = true, changedBy } = options;
  const query = options.query as Query;
  const { onFailureResp } = useScreen();
  const staysFor = useContext(LoadSubject);
  const [loader] = useState(() => new DataLoader(options, query));
  const [visits] = useState(() => new Visits(loader));
  loader.source = {
    ...options,
    staysFor,
    onFailure:
      options.onFailure ??
      ((failure, reason) => {
        if (needsMessage(failure, loader.getSnapshot().state)) onFailureResp(failure, reason);
      }),
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: an equal query in a new object isn't another one
  useEffect(() => visits.choose(query), [visits, JSON.stringify(query)]);
  // Even with `cancelOnBlur` false, a load is cancelled when the screen is unmounted.
  useEffect(() => () => void loader.cancel(), [loader]);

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
      return visits.begin({ reloadOn: triggers.split(',') as ReloadTrigger[], cancelOnBlur, afterPause });
    }, [visits, paused, triggers, cancelOnBlur]),
  );

  const actions = useMemo(
    () => ({
      reload: () => loader.restart('retry'),
      refresh: () => loader.again('pull'),
      update: () => loader.again('update'),
      reread: () => loader.again('written'),
      newest: async () => ((await loader.catchUp()) ? loader.getSnapshot().data : undefined),
      loadMore: loader.loadMore,
      replace: (change: (shown: Data) => Data) =>
        loader.replace((shown) => (shown === undefined ? undefined : change(shown))),
    }),
    [loader],
  );
  const snapshot = useSyncExternalStore(loader.subscribe, loader.getSnapshot, loader.getSnapshot);
  // Otherwise the last query's answer would be shown for one frame.
  const stays = snapshot.state === 'data' && (options.keepData || options.goBack);
  const shown = loader.isFor(query) || stays ? snapshot : NOT_LOADED;
  return useMemo(() => ({ ...shown, refreshing: shown.pending === 'pull', ...actions }), [shown, actions]);
}

function triggersOf<Data, Query>(options: DataOptions<Data, Query>): readonly ReloadTrigger[] {
  const { reloadOn, pollEvery, changedBy, knownRows, nextPage } = options;
  if (reloadOn) return reloadOn;
  if (pollEvery !== undefined || changedBy || knownRows) return AFTER_ABSENCE;
  // The client would lose their scroll position.
  return nextPage ? [] : ['focus'];
}
