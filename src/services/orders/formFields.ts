import { ORDERPAD_VALIDATION_ERROR_MSG } from '@/constants/messages';
import { VALIDATIONS } from '@/constants/validations';
import { priceValidationSize, removeComma } from '@/utils/numbers';
import { inSmallestUnits, withDerivedStopLoss } from './orderChecks';
import { isInLots, type OrderField, type OrderForm, withError, withoutErrors, withValues } from './orderForm';

const MAX_QUANTITY_DIGITS = 10;
const TRAILING_LIMIT = 100;

/** Their errors stay when the field is emptied, because that doesn't fix them. */
const KEEP_ERROR_WHEN_EMPTIED: OrderField[] = [
  'target',
  'bracketTrigger',
  'coverTrigger',
  'trailing',
  'gtcTarget',
];

/** Returns the same form if the field doesn't accept the text. */
export function typeInto(form: OrderForm, field: OrderField, typed: string, lastPrice?: number): OrderForm {
  const text = accepted(field, typed, Number(form.symbol.precision));
  if (text === undefined) return form;
  const next = withValues(form, { [field]: text });
  if (field === 'quantity') next.followsLot = false;
  if (field === 'price') next.awaitsPrice = false;
  if (field === 'gtcTarget') next.gtcReference = lastPrice;
  return text === '' && KEEP_ERROR_WHEN_EMPTIED.includes(field) ? next : withoutErrors(next, field);
}

function accepted(field: OrderField, text: string, precision: number): string | undefined {
  if (text === '' || (field === 'quantity' && Number(text) === 0)) return '';
  if (field === 'quantity' || field === 'discQty')
    return VALIDATIONS.INTEGER.test(text) && text.length <= MAX_QUANTITY_DIGITS ? text : undefined;
  if (!VALIDATIONS.DECIMAL.test(text) || !priceValidationSize(text, precision)) return undefined;
  return field === 'trailing' && Number(text) >= TRAILING_LIMIT ? undefined : text;
}

/** When a leg's field gets focus, its error is replaced by the allowed range. */
export function enterField(form: OrderForm, field: OrderField): OrderForm {
  if (field === 'target') return withDerivedStopLoss(withoutErrors(form, field));
  return field === 'bracketTrigger' || field === 'coverTrigger'
    ? withoutErrors(form, field, 'slPrice')
    : form;
}

export function leaveField(form: OrderForm, field: OrderField): OrderForm {
  return field === 'target' ? withDerivedStopLoss(form) : form;
}

export type Direction = 1 | -1;

/** Adds or subtracts one lot, but never gives zero. */
export function stepQuantity(form: OrderForm, direction: Direction): OrderForm {
  const lot = removeComma(form.symbol.dispLotSize) || 1;
  let quantity = Number(form.values.quantity);
  if (isInLots(form)) {
    if (quantity < lot) quantity = 0;
    if (quantity % lot !== 0)
      return withError(form, 'quantity', ORDERPAD_VALIDATION_ERROR_MSG.MULTIPLE_LOT_SIZE);
  }
  const next = quantity + direction * lot;
  return next > 0 ? typeInto(form, 'quantity', String(next)) : form;
}

/** Moves the price to the next multiple of the tick, but never to zero. Market orders have no price to change. */
export function stepPrice(form: OrderForm, direction: Direction): OrderForm {
  if (form.market) return form;
  const { precision, dispPriceTick } = form.symbol;
  const tick = inSmallestUnits(dispPriceTick, precision) || 1;
  const ticks = (inSmallestUnits(form.values.price, precision) || 0) / tick;
  const next = (direction > 0 ? Math.floor(ticks) + 1 : Math.ceil(ticks) - 1) * tick;
  const decimals = Number(precision);
  return next > 0 ? typeInto(form, 'price', (next / 10 ** decimals).toFixed(decimals)) : form;
}
