import type { OrderResult } from '@/services/orders/orderRecords';
import type { ItemTerms } from '@/services/orders/startForm';
import type { SymbolRecord } from '@/utils/symbols';

/** Identifies the basket of a screen. */
export interface BasketParams {
  basketId: string;
  basketName: string;
  basketCreatedAt: string;
}

export interface BasketRecord extends BasketParams {
  noOfItems: string;
}

/** An item as it is sent. */
export interface WrittenItem extends ItemTerms {
  symObj: Pick<SymbolRecord, 'symbolToken'>;
}

/**
 * A prepared order, in display texts. It has no ID, and a clone is an exact copy: only the position tells them apart.
 */
export interface BasketSymbol extends ItemTerms {
  symObj: SymbolRecord & { dispName: string };
  ltp: string;
  change: string;
  changePercent: string;
  dispOrderTime?: string;
}

/** For the editor, which compares its result with this to find the changes. */
export interface FilledBasket extends BasketParams {
  symbols: readonly BasketSymbol[];
}

export interface BasketSymbolsResponse {
  basketSymbols: BasketSymbol[];
  basketName?: string;
  /** The client has given a power of attorney, so sales need no authorisation. */
  isPOAUser?: boolean;
}

export interface EdisValidationResponse {
  isEdisAuthorized: boolean;
  /** Only in a refusal: the sales that must be authorised. */
  symbolList?: Pick<WrittenItem, 'symObj'>[];
}

export interface BasketOrderResult {
  /** "OK" when the basket was accepted. */
  action: OrderResult['action'];
  /** The title. */
  status: string;
  orderCount: string;
}
