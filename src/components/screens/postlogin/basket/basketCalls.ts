import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type {
  BasketOrderResult,
  BasketParams,
  BasketRecord,
  BasketSymbol,
  BasketSymbolsResponse,
  EdisValidationResponse,
  WrittenItem,
} from './basketRecords';

/** Refused with "EGN002" if there are no baskets. */
export const listBaskets = serverCall<Empty, { baskets: BasketRecord[] }>(URL_PATHS.LIST_BASKETS, {
  needs: { baskets: [{ basketName: 'text' }] },
});

export const createBasket = serverCall<{ basketName: string }, Omit<BasketParams, 'basketName'>>(
  URL_PATHS.CREATE_BASKET_ORDER,
);

export const renameBasket = serverCall<{ basketId: string; newBasketName: string }, Empty>(
  URL_PATHS.RENAME_BASKET,
);

export const deleteBasket = serverCall<{ basketIdList: string[] }, Empty>(URL_PATHS.DELETE_BASKET);

/** Refused with "EGN002" if there are no items. The refusal has the `basketName`. */
export const listBasketSymbols = serverCall<{ basketId: string }, BasketSymbolsResponse>(
  URL_PATHS.LIST_BASKET_SYMBOLS,
  { needs: { basketSymbols: [{ orderType: 'text' }] } },
);

/** Replaces all items. */
export const updateBasketSymbol = serverCall<{ basketId: string; symbols: readonly WrittenItem[] }, Empty>(
  URL_PATHS.UPDATE_BASKET_SYMBOL,
);

/** Refused with "EGN002" if sales must be authorised. The refusal lists them. Phones send "web" too. */
export const validateEdis = serverCall<
  { originatedFrom: 'web'; orders: readonly BasketSymbol[] },
  EdisValidationResponse
>(URL_PATHS.VALIDATE_EDIS, { needs: { isEdisAuthorized: 'boolean' } });

export const placeBasketOrder = serverCall<{ orders: readonly BasketSymbol[] }, BasketOrderResult>(
  URL_PATHS.PLACE_BASKET_ORDER,
  { needs: { action: 'text' } },
);
