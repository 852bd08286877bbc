import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { onAppStateChange } from '@/platform/appState';
import { ListLoader, type ListSnapshot, type ListSource, needsMessage } from './ListLoader';

interface Options<Reply, Row> extends ListSource<Reply, Row> {
  /** Names what is asked for: another key is another list. */
  key?: string;
  /** Leaving the screen drops a load under way; it starts again on the return. */
  cancelOnBlur?: boolean;
}

export interface ServerList<Row> extends ListSnapshot<Row> {
  reload: () => void;
  refresh: () => void;
}

/**
 * A list that a server sent, loaded when its screen gains focus. Without an `onFailure` of its own, the screen
 * tells of failures as of any other.
 *
 *   const list = useServerList({ load: (answer) => placeRequest(getOrders, {}, answer), rows: ({ orders }) => orders });
 *   <FlatList
 *     data={list.rows}
 *     refreshing={list.refreshing}
 *     onRefresh={list.refresh}
 *     ListEmptyComponent={<ListStates list={list} empty={<EmptyView text="No orders" />} />}
 *     …
 */
export function useServerList<Reply, Row>(options: Options<Reply, Row>): ServerList<Row> {
  const { key, cancelOnBlur = true, pollEvery } = options;
  const { onFailureResp } = useScreen();
  const [loader] = useState(() => new ListLoader<Reply, Row>(options));
  const snapshot = useSyncExternalStore(loader.subscribe, loader.getSnapshot, loader.getSnapshot);
  loader.source = {
    onFailure: (failure) => {
      if (needsMessage(failure, loader.getSnapshot().state)) onFailureResp(failure);
    },
    ...options,
  };

  const polls = pollEvery !== undefined;
  const shownKey = useRef<string | undefined>(undefined);
  useFocusEffect(
    useCallback(() => {
      const returns = shownKey.current === key && loader.getSnapshot().state === 'data';
      shownKey.current = key;
      if (returns) loader.update();
      else loader.reload();

      const stopWatching =
        polls && onAppStateChange((state) => (state === 'active' ? loader.update() : loader.cancel()));
      return () => {
        if (stopWatching) stopWatching();
        if (cancelOnBlur || polls) loader.cancel();
      };
    }, [loader, key, cancelOnBlur, polls]),
  );
  useEffect(() => () => loader.cancel(), [loader]);

  return { ...snapshot, reload: loader.reload, refresh: loader.refresh };
}
