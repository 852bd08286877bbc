import { useState } from 'react';
import { useOffered } from '@/components/common/load/useOffered';
import { type DataOptions, type ServerData, useServerData } from '@/components/common/load/useServerData';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Load } from '@/services/api/DataLoader';
import { KeptReply } from '@/services/api/KeptReply';
import type { LoadReason } from '@/services/api/loaded';
import { configNumber } from '@/utils/appConfig';
import type { SymbolRecord } from '@/utils/symbols';
import { getOrderFilter } from './portfolioCalls';

const DEFAULT_INTERVAL = 5000;

const FILTERS = new KeptReply(async ({ ask }) => (await ask(getOrderFilter, {})).filterList);

/** For these loads, the server is told to ignore its cache. */
const FORCED: readonly LoadReason[] = ['first', 'focus', 'pull', 'retry', 'written', 'check'];

interface PageSource<Reply, Query>
  extends Required<Pick<DataOptions<Reply, Query>, 'query' | 'goBack' | 'changedBy' | 'knownRows'>>,
    Pick<DataOptions<Reply, Query>, 'fromRefusal' | 'serves'> {
  load: (load: Load, query: Query, isForceRefresh: boolean) => Promise<Reply>;
  onReply: (reply: Reply) => void;
}

export type PortfolioPage = Omit<ReturnType<typeof usePortfolioPage<unknown, unknown>>, 'replace'>;

/** Shared by holdings and positions: loads their rows, polls them unless the chart is open, and loads the filter list. */
export function usePortfolioPage<Reply, Query>(source: PageSource<Reply, Query>) {
  const { load, onReply, ...others } = source;
  const [searching, setSearching] = useState(false);
  const [charted, setCharted] = useState<SymbolRecord>();

  const loaded: ServerData<Reply> = useServerData({
    ...others,
    // The cache may lack the client's last order: a position that they have closed would open again.
    load: (calls, query) => {
      const { outdated, unsure } = loaded;
      return load(calls, query, outdated || unsure || FORCED.includes(calls.reason));
    },
    onData: onReply,
    pollEvery: configNumber(CONFIG_MESSAGES_KEY.POSITION_TIMER, 0) || DEFAULT_INTERVAL,
    paused: charted !== undefined,
  });
  const filters = useOffered(FILTERS, loaded);
  return { ...loaded, filters, searching, setSearching, charted, setCharted };
}
