import { useCallback, useMemo } from 'react';
import { type DataOptions, type ServerData, useServerData } from '@/components/common/load/useServerData';
import type { Load } from '@/services/api/DataLoader';
import type { KnownRows } from '@/services/api/KnownRows';
import type { LoadReason } from '@/services/api/loaded';
import { AFTER_ABSENCE } from '@/services/api/Visits';

interface ListOptions<Reply, Row, Query>
  extends Omit<
    DataOptions<never, Query>,
    'load' | 'nextPage' | 'isEmpty' | 'fromRefusal' | 'serves' | 'onData' | 'knownRows'
  > {
  load: (load: Load, query: Query) => Promise<Reply>;
  /** If this returns no array, the load has failed. */
  rows: (reply: Reply) => readonly Row[];
  /** Loads the page after this reply. Undefined when there is none. */
  nextPage?: (last: Reply, load: Load, query: Query) => Promise<Reply> | undefined;
  /** By default, a page's rows are appended. */
  joinPages?: (shown: readonly Row[], page: readonly Row[]) => readonly Row[];
  onReply?: (reply: Reply, reason: LoadReason) => void;
  /** For rows that the client can act on. */
  known?: KnownRows<Row>;
}

export interface ServerList<Row, Reply = unknown> extends Omit<ServerData<unknown>, 'data' | 'replace'> {
  rows: readonly Row[];
  /** The latest reply. */
  reply: Reply | undefined;
  /** Changes the rows without a call to the server. */
  replaceRows: (change: (rows: readonly Row[]) => readonly Row[]) => void;
}

const NO_ROWS: readonly never[] = [];

/**
 * `useServerData` for a reply that is mainly a list. Unless it comes in pages, it is also loaded again when the client
 * returns to the app, and with the network.
 *
 *   const list = useServerList({ load: ({ ask }) => ask(getOrders, {}), rows: ({ orders }) => orders });
 *   <FlatList
 *     data={list.rows}
 *     refreshing={list.refreshing}
 *     onRefresh={list.refresh}
 *     ListEmptyComponent={<ListStates list={list} empty={<EmptyView text="No orders" />} />}
 *     …
 */
export function useServerList<Reply, Row, Query = undefined>(
  options: ListOptions<Reply, Row, Query>,
): ServerList<Row, Reply> {
  const { load, nextPage, joinPages = (shown, page) => [...shown, ...page], onReply } = options;
  const rowsOf = (reply: Reply) => {
    const rows = options.rows(reply);
    if (!Array.isArray(rows)) throw new Error('The reply lacks its list');
    return rows as readonly Row[];
  };
  const loaded = useServerData<{ reply: Reply; rows: readonly Row[] }, Query>({
    ...options,
    reloadOn: options.reloadOn ?? (nextPage ? [] : AFTER_ABSENCE),
    load: (calls, query) => load(calls, query).then((reply) => ({ reply, rows: rowsOf(reply) })),
    nextPage:
      nextPage &&
      ((shown, calls, query) =>
        nextPage(shown.reply, calls, query)?.then((reply) => {
          const page = rowsOf(reply);
          return { reply, rows: page.length > 0 ? joinPages(shown.rows, page) : shown.rows };
        })),
    isEmpty: ({ rows }) => rows.length === 0,
    onData: ({ reply }, reason) => onReply?.(reply, reason),
    knownRows: options.known?.in(({ rows }) => rows),
  });

  const { replace } = loaded;
  const replaceRows = useCallback<ServerList<Row>['replaceRows']>(
    (change) => replace((shown) => ({ ...shown, rows: change(shown.rows) })),
    [replace],
  );
  return useMemo(
    () => ({ ...loaded, rows: loaded.data?.rows ?? NO_ROWS, reply: loaded.data?.reply, replaceRows }),
    [loaded, replaceRows],
  );
}
