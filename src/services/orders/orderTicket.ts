import { CONSTANT_VALUES } from '@/constants/values';
import { flagText, type ServerCall } from '@/services/api/serverCall';
import { fixedPrice, type OrderType, productTypeText, type Validity } from '@/utils/orders';
import { rmvStreamingFields } from '@/utils/symbols';
import {
  advanceModifyOrder,
  advanceNewOrder,
  type BracketTerms,
  coverModifyOrder,
  gtcModifyOrder,
  gtcNewOrder,
  type MarginQuery,
  modifyOrder,
  newCoverOrder,
  newOrder,
} from './orderCalls';
import { currentRanges, kindOf, type OrderForm, orderTypeOf, priceField } from './orderForm';
import type { OrderKind, OrderResult } from './orderRecords';
import { placedPrice } from './startForm';

interface Placement {
  call: ServerCall<object, OrderResult>;
  data: object;
}

/** What the client confirms and what is then sent. Made together from one form, so that they can't differ. */
export interface OrderTicket extends Placement {
  order: Order;
  lines: { label: string; value: string }[];
  afterMarket: boolean;
}

type Order = ReturnType<typeof orderOf>;

/** `form` has passed `validateOrder`. */
export function orderTicket(form: OrderForm): OrderTicket {
  const order = orderOf(form);
  return {
    order,
    lines: linesOf(order),
    afterMarket: order.isAMO === 'true' && order.kind !== 'BRACKET',
    ...PLACEMENTS[order.kind](order, form),
  };
}

function orderOf(form: OrderForm) {
  const { values } = form;
  const kind = kindOf(form);
  const validity: Validity = form.ioc ? 'IOC' : 'DAY';
  return {
    kind,
    symObj: rmvStreamingFields(form.symbol),
    orderAction: form.side,
    isAMO: flagText(form.details?.isAMO === 'true'),
    orderType: orderTypeOf(form),
    validity,
    productType: productTypeText(form.productType),
    orderQty: values.quantity,
    discQty: values.discQty || '0',
    price: priceOf(form, kind),
    trigPrice: values.trigger || '0.00',
    slPrice: values.slPrice,
    slTrigPrice: kind === 'COVER' ? values.coverTrigger : values.bracketTrigger,
    profitPrice: values.target,
    trailingSl: values.trailing,
  };
}

/** A cover order is sent with the price that came with its ranges. */
function priceOf(form: OrderForm, kind: OrderKind): string {
  return kind === 'COVER'
    ? fixedPrice(currentRanges(form)?.cover?.firstLegPrice, form.symbol.precision)
    : form.values[priceField(form)];
}

const ORDER_TYPE_TEXTS: Record<OrderType, string> = {
  RL: CONSTANT_VALUES.LIMIT_TXT,
  'RL MKT': CONSTANT_VALUES.MARKET_TXT,
  SL: CONSTANT_VALUES.SL_LIMIT_TXT,
  'SL MKT': CONSTANT_VALUES.SL_MARKET_TXT,
};

const VALIDITY_TEXTS: Record<Validity, string> = {
  DAY: CONSTANT_VALUES.DAY_TXT,
  IOC: CONSTANT_VALUES.IOC_TXT,
};

function linesOf(order: Order): OrderTicket['lines'] {
  const { kind, orderType } = order;
  const legs = kind === 'BRACKET' || kind === 'COVER';
  const lines: [label: string, value: string, shown: boolean][] = [
    ['Order Action', order.orderAction, true],
    ['Quantity', order.orderQty, true],
    ['Price', order.price, kind !== 'GTC' && !orderType.endsWith('MKT')],
    ['Product Type', order.productType, true],
    ['Order Type', ORDER_TYPE_TEXTS[orderType], true],
    ['Validity', kind === 'GTC' ? CONSTANT_VALUES.GTC_TEXT : VALIDITY_TEXTS[order.validity], true],
    ['Disclosed Qty', order.discQty, !legs && order.discQty !== '0'],
    ['Trigger Price', order.trigPrice, orderType.startsWith('SL')],
    ['StopLoss Price', order.slPrice, legs],
    ['StopLoss Trigger Price', order.slTrigPrice, legs],
    ['Target Price', order.profitPrice, kind === 'BRACKET'],
    ['Trailing StopLoss', order.trailingSl || '0.00', kind === 'BRACKET'],
    ['Target Price', order.price, kind === 'GTC'],
  ];
  return lines.filter(([, , shown]) => shown).map(([label, value]) => ({ label, value }));
}

const send = <Data extends object>(call: ServerCall<Data, OrderResult>, data: NoInfer<Data>): Placement => ({
  call,
  data,
});

function pick<Source, Key extends keyof Source>(source: Source, ...keys: Key[]): Pick<Source, Key> {
  return Object.fromEntries(keys.map((key) => [key, source[key]])) as Pick<Source, Key>;
}

const IDS = ['exchOrdNo', 'orderTime', 'gatewayOrdNo'] as const;
const TERMS = ['orderType', 'validity', 'productType', 'orderQty'] as const;
const STOP_LOSS = ['slPrice', 'slTrigPrice'] as const;

/** Except for bracket orders, a modification sends the symbol exactly as the order book had it. */
const PLACEMENTS: Record<OrderKind, (order: Order, form: OrderForm) => Placement> = {
  REGULAR: (order, { placed, symbol }) => {
    const terms = pick(order, ...TERMS, 'discQty', 'price', 'trigPrice');
    return placed
      ? send(modifyOrder, {
          ...pick(placed, ...IDS),
          symObj: symbol,
          orderAction: order.orderAction,
          ...terms,
        })
      : send(newOrder, { ...pick(order, 'symObj', 'orderAction', 'isAMO'), ...terms });
  },
  BRACKET: (order, { placed, placedLegs }) => {
    const terms: BracketTerms = {
      ...pick(order, 'symObj', 'orderAction', ...TERMS, 'price', ...STOP_LOSS, 'profitPrice', 'trailingSl'),
      orderType: order.orderType === 'RL' ? 'Limit' : 'Market',
    };
    return placed
      ? send(advanceModifyOrder, { ...terms, modifyOrderDetails: placedLegs })
      : send(advanceNewOrder, terms);
  },
  COVER: (order, form) => {
    const cover = currentRanges(form)?.cover;
    if (!cover) throw new Error('A cover order needs the ranges for its price');
    const firstLeg = pick(cover, 'expiryDate', 'strikePriceValue', 'basePrice', 'firstLegPrice');
    return form.placed
      ? send(coverModifyOrder, {
          ...pick(order, 'orderType', ...STOP_LOSS),
          ...firstLeg,
          modifyOrderDetails: form.placedLegs,
          symObj: form.symbol,
          ...pick(order, 'orderQty', 'validity', 'orderAction', 'productType'),
        })
      : send(newCoverOrder, { ...pick(order, 'symObj', 'orderAction', ...TERMS, ...STOP_LOSS), ...firstLeg });
  },
  GTC: (order, { placed, symbol }) =>
    placed
      ? send(gtcModifyOrder, {
          ...pick(placed, ...IDS),
          symObj: symbol,
          ...pick(order, 'orderAction', 'orderType', 'productType', 'orderQty', 'discQty', 'price', 'isAMO'),
        })
      : send(
          gtcNewOrder,
          pick(order, 'symObj', 'orderAction', 'isAMO', 'orderQty', 'price', 'productType', 'orderType'),
        ),
};

/** Undefined while the form lacks the price or quantity. */
export function marginQuery(form: OrderForm): MarginQuery | undefined {
  const { symbol, values, placed } = form;
  const oldPrice = placed ? placedPrice(placed) : '';
  const price = values[priceField(form)] || (form.market ? oldPrice : '');
  const productType = productTypeText(form.productType);
  if (!price || !values.quantity || !productType || (form.basketItem && form.awaitsPrice)) return undefined;
  return {
    symObj: { symbolToken: symbol.symbolToken },
    orderAction: form.side,
    orderType: `${form.stopLoss ? 'SL' : 'RL'} ${form.market ? 'MKT' : 'LMT'}`,
    orderQty: values.quantity,
    price,
    productType,
    oldPrice,
    oldQuantity: placed ? fixedPrice(placed.pendingQty, '0') : '',
  };
}
