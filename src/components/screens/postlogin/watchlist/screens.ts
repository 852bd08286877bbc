import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { CreateWatchlistScreen } from './editing/CreateWatchlist';
import { EditWatchlistsScreen } from './editing/EditWatchlists';
import { RearrangeSymbolsScreen } from './editing/RearrangeSymbols';
import { WatchlistScreen } from './WatchlistScreen';

export const WATCHLIST_SCREENS = {
  [SCREEN_ID.WATCHLIST]: () => WatchlistScreen,
  [SCREEN_ID.SYMBOL_ADD_DELETE]: () => RearrangeSymbolsScreen,
  [SCREEN_ID.CREATE_WATCHLIST]: () => CreateWatchlistScreen,
  [SCREEN_ID.DELETE_WATCHLIST]: () => EditWatchlistsScreen,
} satisfies ScreenTable;
