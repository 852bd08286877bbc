import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { AboutSymbol } from '@/services/quotes/quoteCalls';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import type {
  Basis,
  ChainFilter,
  FnoOverview,
  Future,
  KeyStats,
  OptionChainReply,
  StockAlert,
} from './quoteRecords';

export const getFandORequest = serverCall<AboutSymbol, FnoOverview>(URL_PATHS.F_AND_O_OVERVIEW);

export const getStockAlerts = serverCall<AboutSymbol, { newsArray?: StockAlert[] }>(
  URL_PATHS.STOCK_ALERTS_QUOTES,
);

export const getEvents = serverCall<AboutSymbol, { events?: CorporateActionRecord[] }>(URL_PATHS.EVENTS);

export const getKeyStatRequest = serverCall<AboutSymbol & { type: Basis }, KeyStats>(URL_PATHS.KEY_STATS);

export const getFuture = serverCall<AboutSymbol, { futures?: Future[] }>(URL_PATHS.GET_FUTURE);

/** If `optedFilter` is empty, the server chooses. */
export const getOption = serverCall<{ filterObj: ChainFilter } & AboutSymbol, OptionChainReply>(
  URL_PATHS.GET_OPTIONCHAIN,
);
