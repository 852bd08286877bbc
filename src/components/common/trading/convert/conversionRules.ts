import { ORDERPAD_VALIDATION_ERROR_MSG } from '@/constants/messages';
import { VALIDATIONS } from '@/constants/validations';
import type { Convertible } from '@/services/orders/conversionCalls';
import { removeComma } from '@/utils/numbers';

export interface ConversionFault {
  place: 'quantity' | 'form';
  text: string;
}

/** Whether the quantity field accepts a text. */
export function takesQuantity(text: string, { orderQty }: Convertible): boolean {
  return text === '' || (VALIDATIONS.INTEGER.test(text) && Number(text) <= removeComma(orderQty));
}

export function conversionRequest(subject: Convertible, orderQty: string, convertTo: string) {
  const { symObj, orderAction, orderQty: _whole, ...source } = subject;
  return { symObj, orderAction, orderQty, convertTo, ...source };
}

export function conversionFault(
  { symObj, orderQty, isBracketOrder }: Convertible,
  quantityText: string,
  convertTo: string,
): ConversionFault | undefined {
  // Orders are counted in units, positions in the unit of displayed quantities.
  const lot = Number.parseInt(isBracketOrder === 'true' ? symObj.lotSize : symObj.dispLotSize, 10) || 1;
  const quantity = removeComma(quantityText);
  if (quantity % lot !== 0)
    return { place: 'form', text: `${ORDERPAD_VALIDATION_ERROR_MSG.QUANTITY_MULTIPLE_LOT_SIZE} : ${lot}` };
  if (quantity > 0 && quantity <= removeComma(orderQty) && convertTo) return undefined;
  return { place: 'quantity', text: ORDERPAD_VALIDATION_ERROR_MSG.QUANTITY_INVALID };
}
