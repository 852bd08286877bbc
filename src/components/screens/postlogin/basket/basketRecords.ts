import type { ItemTerms } from '@/services/orders/startForm';
import type { SymbolRecord } from '@/utils/symbols';

/** Which basket a screen is about. */
export interface BasketParams {
  basketId: string;
  basketName: string;
  basketCreatedAt: string;
}

export interface BasketRecord extends BasketParams {
  noOfItems: string;
}

/** The least that the service takes as an item. The app writes "Market" and "Limit", and reads them in capitals. */
export interface WrittenItem extends ItemTerms {
  symObj: Pick<SymbolRecord, 'symbolToken'>;
}

/** One prepared order, in display texts. It has no identity but its position: a clone is an exact copy. */
export interface BasketSymbol extends ItemTerms {
  symObj: SymbolRecord & { dispName: string };
  ltp: string;
  change: string;
  changePercent: string;
  dispOrderTime?: string;
}

/** For the editor, which tells what it changed by what it began with. */
export interface FilledBasket extends BasketParams {
  symbols: readonly BasketSymbol[];
}

export interface BasketSymbolsResponse {
  basketSymbols: BasketSymbol[];
  basketName?: string;
  /** The depository holds the client's power of attorney, so that sales need no authorisation. */
  isPOAUser?: boolean;
}

export interface EdisValidationResponse {
  isEdisAuthorized: boolean;
  /** Only in a refusal: what still has to be authorised. */
  symbolList?: Pick<WrittenItem, 'symObj'>[];
}

export interface BasketOrderResult {
  /** "OK" when the basket was accepted. */
  action: string;
  /** The title. */
  status: string;
  orderCount: string;
}
