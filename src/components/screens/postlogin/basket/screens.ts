import { EdisWebScreen } from '@/components/common/trading/edis/EdisWebScreen';
import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import type { BasketParams, FilledBasket } from './basketRecords';
import type { ChosenItem } from './basketRules';
import { BasketScreen } from './contents/Basket';
import { EditBasketScreen } from './editing/EditBasket';
import { StockInfoScreen } from './item/StockInfo';
import { StocksSearchScreen } from './item/StocksSearch';
import { BasketOrderPage } from './list/BasketOrder';

declare module '@/services/routes' {
  interface RouteParams {
    [SCREEN_ID.BASKET]: { basket: BasketParams };
    [SCREEN_ID.BASKET_EDIT]: { basket: FilledBasket };
    [SCREEN_ID.BASKET_STOCKS_SEARCH]: { basket: BasketParams };
    [SCREEN_ID.BASKET_STOCK_INFO]: {
      basket: BasketParams;
      subject: { symbol: SymbolRecord; side: OrderAction } | ChosenItem;
    };
  }
}

export const BASKET_SCREENS = {
  [SCREEN_ID.BASKET]: () => BasketScreen,
  [SCREEN_ID.BASKET_STOCKS_SEARCH]: () => StocksSearchScreen,
  [SCREEN_ID.BASKET_STOCK_INFO]: () => StockInfoScreen,
  [SCREEN_ID.EDIS_AUTH_BASKET_ORDER]: () => EdisWebScreen,
  [SCREEN_ID.BASKET_EDIT]: () => EditBasketScreen,
} satisfies ScreenTable;

/** For the orders tab. */
export const basketPage = () => BasketOrderPage;
