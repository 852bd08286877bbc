import { useState } from 'react';
import { checkForReqFailed } from '@/components/common/list/checkForReqFailed';
import type { DataSource, Load, LoadReason } from '@/components/common/load/DataLoader';
import type { RowSource } from '@/components/common/load/KnownRows';
import { orNone } from '@/components/common/load/orNone';
import { useServerData } from '@/components/common/load/useServerData';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { ask } from '@/services/api/ask';
import type { Resource } from '@/services/api/serverWrite';
import { configNumber } from '@/utils/appConfig';
import type { SymbolRecord } from '@/utils/symbols';
import { getOrderFilter } from './portfolioCalls';
import type { PortfolioFilterList } from './portfolioRecords';

const DEFAULT_INTERVAL = 5000;

/** For these loads, the server is told to ignore its cache. */
const FORCED: readonly LoadReason[] = ['first', 'focus', 'pull', 'retry', 'update'];

interface PageSource<Reply> extends Pick<DataSource<Reply>, 'fromRefusal'> {
  /** Identifies the client's choice. */
  key: string;
  load: (load: Load, isForceRefresh: boolean) => Promise<Reply>;
  onReply: (reply: Reply) => void;
  changedBy: Resource;
  knownRows: (loader: RowSource<NoInfer<Reply>>) => () => void;
}

export type PortfolioPage = Omit<ReturnType<typeof usePortfolioPage<unknown>>, 'replace'>;

/** Shared by holdings and positions: loads the filter list, then the rows, and polls them unless the chart is open. */
export function usePortfolioPage<Reply>(source: PageSource<Reply>) {
  const { key, load, fromRefusal, onReply, changedBy, knownRows } = source;
  const [filters, setFilters] = useState<PortfolioFilterList>();
  const [searching, setSearching] = useState(false);
  const [charted, setCharted] = useState<SymbolRecord>();
  useOnBlur(() => {
    setSearching(false);
    setCharted(undefined);
  });

  const askFilters = async (by: Load['ask']) =>
    setFilters((await orNone(by(getOrderFilter, {})))?.filterList);

  const loaded = useServerData({
    key,
    knownRows,
    load: async (calls) => {
      const { reason } = calls;
      const isOwnStep = reason === 'key' || reason === 'update';
      const awaitsFilters = !filters && !isOwnStep && reason !== 'poll';
      if (awaitsFilters) await askFilters(calls.ask);
      // After a press or a write, loads the rows even if the filter list fails.
      else if (!filters && isOwnStep) askFilters(ask).catch(() => {});
      return load(calls, awaitsFilters || FORCED.includes(reason));
    },
    fromRefusal,
    onData: onReply,
    pollEvery: configNumber(CONFIG_MESSAGES_KEY.POSITION_TIMER, 0) || DEFAULT_INTERVAL,
    paused: charted !== undefined,
    changedBy,
    keepData: 'despiteFailure',
    clearOn: checkForReqFailed,
  });
  // Its results aren't loaded again.
  if (searching && loaded.outdated) setSearching(false);

  return { ...loaded, filters, searching, setSearching, charted, setCharted };
}
