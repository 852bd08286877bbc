import { ORDERPAD_VALIDATION_ERROR_MSG as MESSAGE } from '@/constants/messages';
import { removeComma } from '@/utils/numbers';
import { fixedPrice } from '@/utils/orders';
import {
  currentRanges,
  exchangeOf,
  isForPrice,
  isInLots,
  kindOf,
  mayChange,
  type OrderField,
  type OrderForm,
  offersDiscQty,
  priceField,
  withError,
  withValues,
} from './orderForm';
import type { OrderKind, PriceRange } from './orderRecords';

/** The circuit limits, once the feed has sent them. */
export interface PriceBand {
  lowerCircuit?: number;
  upperCircuit?: number;
}

/** Returns the form with an error, or with the value formatted as it will be sent. */
type Check = (form: OrderForm, band: PriceBand) => OrderForm;

/** As an integer, such as paise, because `%` isn't exact for fractions. */
export function inSmallestUnits(price: string | undefined, precision: string): number {
  return Math.round(removeComma(fixedPrice(price, precision)) * 10 ** Number(precision));
}

const amount = (form: OrderForm, field: OrderField) => removeComma(form.values[field]);

export const isValid = (form: OrderForm) => Object.keys(form.errors).length === 0;

/** Only for fields that the client can change, or else the error couldn't be fixed. The server checks the others. */
function refuse(form: OrderForm, field: OrderField, message: string): OrderForm {
  return mayChange(form, field) ? withError(form, field, message) : form;
}

const outside = (price: number, { low, high }: PriceRange) =>
  price < removeComma(low) || price > removeComma(high);

/** Without a tick, every price is on it. */
function isOnTick({ symbol, values }: OrderForm, field: OrderField): boolean {
  const { precision, priceTick } = symbol;
  return inSmallestUnits(values[field], precision) % (inSmallestUnits(priceTick, precision) || 1) === 0;
}

function onTick(form: OrderForm, field: OrderField, complaint: string): OrderForm {
  const next = withValues(form, { [field]: fixedPrice(form.values[field], form.symbol.precision) });
  return isOnTick(next, field) ? next : refuse(next, field, complaint);
}

function inBand(form: OrderForm, field: OrderField, { lowerCircuit, upperCircuit }: PriceBand): OrderForm {
  if (form.details?.validateDPR?.[form.tab] !== 'true' || !lowerCircuit || !upperCircuit) return form;
  const price = amount(form, field);
  return price < lowerCircuit || price > upperCircuit
    ? refuse(form, field, `${MESSAGE.DPR_RANGE}${lowerCircuit} - ${upperCircuit}`)
    : form;
}

const offLot = (form: OrderForm, field: OrderField) =>
  amount(form, field) % (removeComma(form.symbol.dispLotSize) || 1) !== 0;

const checkQuantity: Check = (form) => {
  if (!(amount(form, 'quantity') > 0)) return withError(form, 'quantity', MESSAGE.QUANTITY_INVALID);
  return isInLots(form) && offLot(form, 'quantity')
    ? refuse(form, 'quantity', `${MESSAGE.MULTIPLE_LOT_SIZE} "${form.symbol.dispLotSize}"`)
    : form;
};

export const checkPrice: Check = (form, band) => {
  if (form.market) return form;
  return amount(form, 'price') > 0
    ? inBand(form, 'price', band)
    : refuse(form, 'price', MESSAGE.PRICE_INVALID);
};

const checkGtcTarget: Check = (form) => {
  const next = withValues(form, { gtcTarget: fixedPrice(form.values.gtcTarget, form.symbol.precision) });
  return amount(next, 'gtcTarget') > 0 ? next : withError(next, 'gtcTarget', MESSAGE.GTC_TARGET_INVALID);
};

const checkTrigger: Check = (form, band) => {
  if (!form.stopLoss) return form;
  const next = withValues(form, { trigger: fixedPrice(form.values.trigger, form.symbol.precision) });
  return amount(next, 'trigger') > 0
    ? inBand(next, 'trigger', band)
    : withError(next, 'trigger', MESSAGE.TRIGGER_INVALID);
};

/** A stop-loss market order has no price to compare. */
const checkPriceBeyondTrigger: Check = (form) => {
  if (!form.stopLoss || form.market) return form;
  const lead = amount(form, 'price') - amount(form, 'trigger');
  if (form.side === 'BUY') return lead > 0 ? form : withError(form, 'price', MESSAGE.PRICE_GREATER_TRIGGER);
  return lead < 0 ? form : withError(form, 'price', MESSAGE.PRICE_LESSER_TRIGGER);
};

const checkDiscQty: Check = (form) => {
  if (!offersDiscQty(form) || form.values.discQty === '') return form;
  const disclosed = amount(form, 'discQty');
  const quantity = amount(form, 'quantity');
  const least = exchangeOf(form)?.discPer ?? '';
  if (disclosed > quantity) return withError(form, 'discQty', MESSAGE.LESS_TN_QTY);
  if (disclosed * 100 < quantity * Number.parseInt(least, 10))
    return withError(form, 'discQty', `Minimum ${least}% of Order quantity`);
  return offLot(form, 'discQty') ? withError(form, 'discQty', MESSAGE.MULTIPLE_LOT_SIZE) : form;
};

const checkPriceTick: Check = (form) =>
  form.market ? form : onTick(form, priceField(form), MESSAGE.MULTIPLE_TICK_SIZE + form.symbol.dispPriceTick);

const checkTriggerTick: Check = (form) =>
  form.stopLoss
    ? onTick(form, 'trigger', MESSAGE.TRIGGER_MULTIPLE_TICK_SIZE + form.symbol.dispPriceTick)
    : form;

const legOnTick = (form: OrderForm, field: OrderField) =>
  onTick(form, field, MESSAGE.MULTIPLE_TICK_SIZE + form.symbol.priceTick);

function checkLeg(
  form: OrderForm,
  field: OrderField,
  range: PriceRange | undefined,
  texts: [string, string],
) {
  const [invalid, outOfRange] = texts;
  const price = amount(form, field);
  if (!(price >= 0) || !range) return refuse(form, field, invalid);
  return outside(price, range) ? refuse(form, field, outOfRange) : legOnTick(form, field);
}

function stopLossRanges(form: OrderForm) {
  const ranges = currentRanges(form);
  return ranges?.bracket ?? ranges?.cover;
}

const checkTarget: Check = (form) =>
  checkLeg(form, 'target', currentRanges(form)?.bracket?.profitPrice, [
    MESSAGE.TARGET_PRICE_INVALID,
    MESSAGE.TARGET_PRICE_WITHIN_RANGE,
  ]);

/** The last tick inside the far end of the range. */
function farEnd({ low, high }: PriceRange, { side, symbol: { precision, priceTick } }: OrderForm): string {
  const tick = (inSmallestUnits(priceTick, precision) || 1) / 10 ** Number(precision);
  const [end, inwards] = side === 'BUY' ? [low, Math.ceil] : [high, Math.floor];
  // A division of such fractions may end just beside a whole number.
  const ticks = Number((removeComma(end) / tick).toFixed(4));
  return fixedPrice(inwards(ticks) * tick, precision);
}

/** The stop-loss leg gets the price at the far end of its range, so that it is filled once it is triggered. */
export function withDerivedStopLoss(form: OrderForm): OrderForm {
  const range = stopLossRanges(form)?.slPrice;
  if (!range || (form.values.slPrice && !mayChange(form, 'slPrice'))) return form;
  return withValues(form, { slPrice: farEnd(range, form) });
}

const legTrigger = (form: OrderForm) => (kindOf(form) === 'BRACKET' ? 'bracketTrigger' : 'coverTrigger');

/**
 * The leg's limit is on the wrong side of its trigger: when it is triggered, the price has already passed the limit.
 */
function cannotBeFilled(form: OrderForm): boolean {
  const lead = amount(form, 'slPrice') - amount(form, legTrigger(form));
  return form.side === 'BUY' ? lead > 0 : lead < 0;
}

/** The ranges are for new legs. A bracket that was placed at this price keeps those it has. */
function isAtPlacedPrice(form: OrderForm): boolean {
  const { placedLegs, symbol, values } = form;
  const placed = fixedPrice(placedLegs?.price, symbol.precision);
  return kindOf(form) === 'BRACKET' && placed !== '' && values.price === placed;
}

/** No field shows this price. A placed bracket keeps its own while that fits: outside the range only at its old price. */
const checkStopLossPrice: Check = (entered) => {
  const { placedLegs, symbol } = entered;
  const placed = fixedPrice(placedLegs?.slPrice, symbol.precision);
  const form = placed ? withValues(entered, { slPrice: placed }) : entered;
  const range = stopLossRanges(form)?.slPrice;
  const price = amount(form, 'slPrice');
  const allowed = (placed && isAtPlacedPrice(form)) || (range && !outside(price, range));
  const fits = kindOf(form) === 'BRACKET' && allowed && isOnTick(form, 'slPrice') && !cannotBeFilled(form);
  if (price >= 0 && (fits || !mayChange(form, 'slPrice'))) return legOnTick(form, 'slPrice');
  return checkLeg(withDerivedStopLoss(form), 'slPrice', range, [
    MESSAGE.STOPLOSS_PRICE_INVALID,
    MESSAGE.STOPLOSS_PRICE_WITHIN_RANGE,
  ]);
};

const checkLegTrigger: Check = (form) => {
  const field = legTrigger(form);
  const placed = fixedPrice(form.placedLegs?.slTrigPrice, form.symbol.precision);
  const entered = fixedPrice(form.values[field], form.symbol.precision);
  // One that trails passes the order's price once it secures a profit.
  const next =
    placed && entered === placed && isAtPlacedPrice(form)
      ? withValues(form, { [field]: placed })
      : checkLeg(form, field, stopLossRanges(form)?.slTrigPrice, [
          MESSAGE.STOPLOSS_TRIGGER_INVALID,
          MESSAGE.STOPLOSS_TRIGGER_WITHIN_RANGE,
        ]);
  const bound = form.side === 'BUY' ? 'least' : 'most';
  return isValid(next) && cannotBeFilled(next)
    ? refuse(next, field, `Should be at ${bound} ${next.values.slPrice}`)
    : next;
};

const checkFirstLegPrice: Check = (form) => {
  const cover = currentRanges(form)?.cover;
  return cover && isForPrice(cover, form)
    ? form
    : refuse(form, 'price', 'The broker has not confirmed this price. Please try again.');
};

/** A trailing stop-loss can't be turned off in an existing order. */
const checkTrailing: Check = (form) => {
  const trailing = amount(form, 'trailing');
  if (trailing < 0) return withError(form, 'trailing', MESSAGE.TRAILING_STOPLOSS_INVALID);
  if (!trailing && form.placedLegs && mayChange(form, 'trailing'))
    return withError(form, 'trailing', MESSAGE.TRAILING_STOPLOSS_GT_ZERO);
  return form.values.trailing === '' ? form : legOnTick(form, 'trailing');
};

const MAIN_ORDER = [
  checkQuantity,
  checkPrice,
  checkTrigger,
  checkPriceBeyondTrigger,
  checkDiscQty,
  checkPriceTick,
  checkTriggerTick,
];

const CHECKS: Record<OrderKind, Check[]> = {
  REGULAR: MAIN_ORDER,
  COVER: [...MAIN_ORDER, checkStopLossPrice, checkLegTrigger, checkFirstLegPrice],
  BRACKET: [...MAIN_ORDER, checkTarget, checkStopLossPrice, checkLegTrigger, checkTrailing],
  GTC: [checkQuantity, checkGtcTarget, checkTrigger, checkPriceTick, checkTriggerTick],
};

const BASKET_ITEM = [checkPrice, checkQuantity, checkPriceTick];

function run(checks: Check[], form: OrderForm, band: PriceBand): OrderForm {
  return checks.reduce((next, check) => (isValid(next) ? check(next, band) : next), { ...form, errors: {} });
}

/** Stops at the first error, which is then the form's only one. */
export function validateOrder(form: OrderForm, band: PriceBand): OrderForm {
  return run(form.basketItem ? BASKET_ITEM : CHECKS[kindOf(form)], form, band);
}

/** The checks that don't need the legs' ranges. */
export function validateMainOrder(form: OrderForm, band: PriceBand): OrderForm {
  return run(MAIN_ORDER, form, band);
}
