import { ERROR_INFOID } from '@/constants/codes';
import type { RequestFailure } from '@/services/api/placeRequest';
import type { Convertible } from '@/services/orders/conversionCalls';
import { whyFixed } from '@/services/orders/followRow';
import { isSet } from '@/utils/flags';
import { productTypeText } from '@/utils/orders';
import { isEmptyObject, rmvStreamingFields } from '@/utils/symbols';
import { isOnlyPosition } from './legRules';
import type { BracketCoverDetails, OrderCounts, OrderRecord } from './orderBookRecords';

/** The tags of an order: its product type, its order type and where it was placed. */
export function tagsOf(order: OrderRecord): string[] {
  const product = productTypeText(order.productType);
  const leg =
    (isSet(order.isBracketProfitOrder) && 'TARGET') || (isSet(order.isBracketStopLossOrder) && 'SL');
  return [
    order.symObj.exch,
    isSet(order.isAMO) && 'AMO',
    product === 'CARRYFORWARD' ? 'C.FWD' : product,
    (isSet(order.isBracketOrder) && leg) || order.dispOrderType,
    isSet(order.isGTDOrder) && 'GTC',
    isSet(order.isBasketOrder) && 'BASKET',
  ].filter((tag): tag is string => Boolean(tag));
}

export const hasLegs = ({ isBracketOrder, isCoverOrder }: OrderRecord) =>
  isSet(isBracketOrder) || isSet(isCoverOrder);

export function legDetailsOf(order: OrderRecord): BracketCoverDetails | undefined {
  if (isSet(order.isBracketOrder)) return order.bracketOrderDetails;
  return isSet(order.isCoverOrder) ? order.coverOrderDetails : undefined;
}

/** A bracket order is converted whole, to one of the product types that came with its legs. */
export function conversionOf(order: OrderRecord, { modifyOrderDetails }: BracketCoverDetails) {
  const subject: Convertible = {
    symObj: rmvStreamingFields(order.symObj),
    orderAction: order.orderAction,
    orderQty: order.orderQty,
    existingProductType: productTypeText(order.productType),
    isBracketOrder: 'true',
    modifyOrderDetails,
  };
  return { subject, targets: modifyOrderDetails?.convertProductTypes ?? [] };
}

/** Whether its cancellation closes a position. The server may not say so. */
export const isExit = (order: OrderRecord): boolean =>
  isSet(order.exitOption) || isOnlyPosition(legDetailsOf(order));

export type SheetAction = 'more' | 'modify' | 'convert' | 'cancel' | 'repeat';

/** The buttons of an order's sheet, by rows. */
export function actionsOf(order: OrderRecord): SheetAction[][] {
  const when = (offered: boolean, action: SheetAction) => (offered ? [action] : []);
  const repeat = when(isSet(order.isRepeatOrder), 'repeat');
  const more = when(isSet(order.isBuyMore) || isSet(order.isSellMore), 'more');
  const modify = when(isSet(order.isModifiable), 'modify');
  const cancel = when(isSet(order.isCancellable), 'cancel');

  let rows = [repeat];
  if (!isSet(order.isBracketOrder)) {
    if (order.status === 'Pending') rows.push([...modify, ...cancel]);
    if (order.status === 'Executed') rows.push(more);
  } else if (order.bracketOrderDetails && repeat.length === 0) {
    rows = [
      [...more, ...when(isSet(order.convertOption), 'convert')],
      [...modify, ...cancel],
    ];
  }
  return rows.filter((row) => row.length > 0);
}

/** Why an order with legs isn't cancelled any more: it has ended, or would be sold. Undefined while it can be. */
export function whyNotCancelled(order: OrderRecord): string | undefined {
  if (!isExit(order) && actionsOf(order).flat().includes('cancel')) return undefined;
  return whyFixed(order);
}

export function countsOf({
  pendingCount,
  executedCount,
  cancelledCount,
  gtcCount,
}: OrderCounts): OrderCounts {
  return { pendingCount, executedCount, cancelledCount, gtcCount };
}

/**
 * The counts after a refusal, which may contain them. A "no data" refusal without them only means that this list is
 * empty.
 */
export function countsAfter(
  refusal: RequestFailure,
  known: OrderCounts,
  own?: keyof OrderCounts,
): OrderCounts {
  const carried = refusal.resp?.data as OrderCounts | undefined;
  const counts = carried && !isEmptyObject(carried) ? countsOf(carried) : known;
  return own && refusal.infoID === ERROR_INFOID.NO_DATA ? { ...counts, [own]: '0' } : counts;
}
