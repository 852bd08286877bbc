import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { ListLoader, type ListSnapshot, type ListSource } from './ListLoader';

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

/** A list that a server sent, loaded when its screen gains focus. Draw it with `ListStates`. */
export function useServerList<Reply, Row>(options: Options<Reply, Row>): ServerList<Row> {
  const { key, cancelOnBlur = true } = options;
  const [loader] = useState(() => new ListLoader<Reply, Row>(options));
  loader.source = options;
  const snapshot = useSyncExternalStore(loader.subscribe, loader.getSnapshot, loader.getSnapshot);

  const shownKey = useRef<string | undefined>(undefined);
  useFocusEffect(
    useCallback(() => {
      const returns = shownKey.current === key && loader.getSnapshot().state === 'data';
      shownKey.current = key;
      if (returns) loader.update();
      else loader.reload();
      return () => {
        if (cancelOnBlur) loader.cancel();
      };
    }, [loader, key, cancelOnBlur]),
  );
  useEffect(() => () => loader.cancel(), [loader]);

  return { ...snapshot, reload: loader.reload, refresh: loader.refresh };
}
