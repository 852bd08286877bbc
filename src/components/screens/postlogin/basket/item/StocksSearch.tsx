import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SymbolPicker } from '@/components/common/symbolSearch/SymbolPicker';
import { SCREEN_ID } from '@/constants/screens';
import { goTo, useParams } from '@/services/navigation';
import type { RecentSymbols } from '@/services/recentSymbols';
import { recentSearchUpdate } from '@/store/basketOrderStore';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import { AddSheet } from './AddSheet';

const BASKET_RECENTS: RecentSymbols = {
  read: ({ basketOrderStore }) => basketOrderStore.recentSearches,
  update: recentSearchUpdate,
  field: 'RECENT_SYMBOLS_BASKET',
};

/** Picks the symbol of a new item. */
function StocksSearch() {
  const { basket } = useParams<typeof SCREEN_ID.BASKET_STOCKS_SEARCH>();
  const { openPopUp, closePopUp } = useSheet();
  const pick = (symbol: SymbolRecord) => {
    const onAdd = (side: OrderAction) => {
      closePopUp();
      goTo(SCREEN_ID.BASKET_STOCK_INFO, { basket, subject: { symbol, side } });
    };
    openPopUp(AddSheet, { symbol, onAdd }, { label: 'Add to basket' });
  };
  // Not `compName` as the second line, because all contracts of a company would look the same.
  return <SymbolPicker placeholder="Add Stocks to Basket" recents={BASKET_RECENTS} onPick={pick} />;
}

export const StocksSearchScreen = screen(StocksSearch);
