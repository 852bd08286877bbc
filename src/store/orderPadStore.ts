import type { ORDER_PAD_MODE } from '@/constants/codes';
import type { DepthLevel, SymbolRecord } from '@/utils/symbols';
import { makeAction, makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

export type OrderPadMode = (typeof ORDER_PAD_MODE)[keyof typeof ORDER_PAD_MODE];
export type OrderAction = 'BUY' | 'SELL';
/** Order and position rows may carry the type with its display text. */
export type ProductType = string | { productType: string; dispProductType: string };

/** Texts as the order book and the portfolio give them. */
export interface OrderData {
  orderType?: string;
  validity?: string;
  productType?: ProductType;
  orderQty?: string;
  discQty?: string;
  price?: string;
  trigPrice?: string;
  slPrice?: string;
  slTrigPrice?: string;
  profitPrice?: string;
  trailingSl?: string;
  /** Still open of the order being changed, or held of the position being closed. */
  pendingQty?: string;
  gtcTargetPrice?: string;
  /** The last price when the order to repeat was placed. */
  ltp?: string;
}

/** Which order is changed, or which position closed. */
export interface ModifyReqDetails {
  exchOrdNo?: string;
  orderTime?: string;
  gatewayOrdNo?: string;
  symObj?: SymbolRecord;
  modify?: boolean;
  squareOff?: boolean;
  orderType?: string;
  orderMode?: OrderPadMode;
  productType?: ProductType;
}

interface PriceRange {
  low: string;
  high: string;
}

export interface BracketOrderRanges {
  slPrice: PriceRange;
  slTrigPrice: PriceRange;
  profitPrice: PriceRange;
  productType: string;
}

export interface CoverOrderRanges {
  slPrice: PriceRange;
  slTrigPrice: PriceRange;
  basePrice: string;
  expiryDate: string;
  firstLegPrice: string;
  productType: string;
  strikePriceValue: string;
}

export interface OrderPadDetails {
  orderPadMode: OrderPadMode | null;
  symbolObj: Partial<SymbolRecord>;
  orderAction: OrderAction | null;
  orderData: OrderData;
  modifyReqDetails: ModifyReqDetails;
  /** What the server says of the symbol on each exchange. */
  orderpadExchDetails: Record<string, unknown>;
  /** The exchange chosen when the symbol trades on several. */
  selectedAssociateExch?: string;
  /** A price for the price field; null clears it. */
  autoPopulateLTP: string | null;
  showBracketOrder: boolean;
  showCoverOrder: boolean;
  isGtcOrder: boolean;
  bracketOrderRanges: BracketOrderRanges;
  coverOrderRanges: CoverOrderRanges;
  /** The legs of the order being changed, as the order book gives them. */
  modifyBracketOrder: Record<string, string>;
  modifyCoverOrder: Record<string, string>;
  /** Flips each time the server refuses a bracket price: the change is the signal. */
  errorBracketOrder: boolean;
  /** Prices are checked against the circuit limits. */
  validateDPR: boolean;
  /** Whether to check, "true" or "false" for each kind of order. */
  dprObj: Record<string, string>;
  upperCircuit: number;
  lowerCircuit: number;
  /** An after-market order, "true" or "false". */
  isAMO: string;
  /** The watchlist closes its symbol search when it is next shown. */
  search: boolean;
  bestFiveBuy: DepthLevel[];
  bestFiveSell: DepthLevel[];
  totalBuy: number;
  totalSell: number;
  quantityFocused: boolean;
  priceFocused: boolean;
  isRepeat: boolean;
  /** Opened by a tap on a price of the market depth. */
  marketDepth: boolean;
}

const NO_RANGE: PriceRange = { low: '', high: '' };

/** Until the server has told what a bracket order's prices may be. */
export const emptyBracketOrderRanges: BracketOrderRanges = {
  slPrice: NO_RANGE,
  slTrigPrice: NO_RANGE,
  profitPrice: NO_RANGE,
  productType: '',
};

const orderPad = makeSlice<OrderPadDetails>({
  orderPadMode: null,
  symbolObj: {},
  orderAction: null,
  orderData: {},
  modifyReqDetails: {},
  orderpadExchDetails: {},
  autoPopulateLTP: null,
  showBracketOrder: false,
  showCoverOrder: false,
  isGtcOrder: false,
  bracketOrderRanges: emptyBracketOrderRanges,
  coverOrderRanges: {
    slPrice: NO_RANGE,
    slTrigPrice: NO_RANGE,
    basePrice: '',
    expiryDate: '',
    firstLegPrice: '',
    productType: '',
    strikePriceValue: '',
  },
  modifyBracketOrder: {},
  modifyCoverOrder: {},
  errorBracketOrder: false,
  validateDPR: false,
  dprObj: {},
  upperCircuit: 0,
  lowerCircuit: 0,
  isAMO: 'false',
  search: false,
  bestFiveBuy: [],
  bestFiveSell: [],
  totalBuy: 0,
  totalSell: 0,
  quantityFocused: false,
  priceFocused: false,
  isRepeat: false,
  marketDepth: false,
});

export const orderPadReducer = orderPad.reducer;

export const clearOrderPadDetails = makeAction('clearOrderPadDetails');
orderPad.resetsOn([...SESSION_ENDS, clearOrderPadDetails]);

/** Records inside the details, such as `orderData`, are taken whole. */
export const storeOrderPadDetails = orderPad.changes(
  'orderPadDetails',
  (payload: Partial<OrderPadDetails>) => ({ payload }),
  ({ payload }) => payload,
);
export const enableGtcOrder = orderPad.sets('isGtcOrder', 'Enable GTC Order');
export const closeSearch = orderPad.sets('search', 'Close symbol search');

export const autoPopulateLTP = orderPad.sets('autoPopulateLTP', 'Auto Populate', 'ltp');
export const selectBestFiveData = orderPad.changes(
  'Select Best Five',
  (price: string, mode: OrderAction) => ({ price, mode }),
  ({ price, mode }, { orderData }) => ({ orderAction: mode, orderData: { ...orderData, price } }),
);
export const storeBestFiveTable = orderPad.changes(
  'Best Five Table Values',
  (bestFiveBuy: DepthLevel[], bestFiveSell: DepthLevel[], totalbuy: number, totalSell: number) => ({
    bestFiveBuy,
    bestFiveSell,
    totalbuy,
    totalSell,
  }),
  ({ totalbuy, bestFiveBuy, bestFiveSell, totalSell }) => ({
    bestFiveBuy,
    bestFiveSell,
    totalBuy: totalbuy,
    totalSell,
  }),
);
export const quantityFeildFocused = orderPad.sets('quantityFocused', 'Price Field Focus', 'focused');
export const priceFieldFocused = orderPad.sets('priceFocused', 'Price Field Focuss', 'focused');

/** An order is a bracket order or a cover order, never both. */
export const showBracketOrder = orderPad.replaces('Show Bracket order', (show: boolean) => ({
  showBracketOrder: show,
  showCoverOrder: false,
}));
export const showCoverOrder = orderPad.replaces('Show Cover order', (show: boolean) => ({
  showBracketOrder: false,
  showCoverOrder: show,
}));
export const setBracketOrderRanges = orderPad.sets('bracketOrderRanges', 'Set Bracket Order Ranges');
export const setCoverOrderRanges = orderPad.sets('coverOrderRanges', 'Set Cover Order Ranges');
export const storeBracketModifyDetails = orderPad.sets(
  'modifyBracketOrder',
  'Store Modify Orders',
  'modifyDetails',
);
export const storeCoverModifyDetails = orderPad.sets(
  'modifyCoverOrder',
  'Cover Modify Details',
  'modifyDetails',
);
export const errorBracketOrder = orderPad.changes(
  'Error Bracket Order',
  () => ({}),
  (_, state) => ({ errorBracketOrder: !state.errorBracketOrder }),
);

export const validateDPRChange = orderPad.sets('validateDPR', 'Validate DPR', 'validation');
export const storeDPRvalue = orderPad.sets('dprObj', 'Store DPR');
export const dprUpperLower = orderPad.replaces(
  'Dpr Upper and Lower Circuit',
  (upperCircuit: number, lowerCircuit: number) => ({ upperCircuit, lowerCircuit }),
);
