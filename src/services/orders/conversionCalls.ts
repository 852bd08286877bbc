import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { ModifyOrderDetails, OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** A position or a bracket order, before its product type is converted. */
export type Convertible = {
  symObj: SymbolRecord;
  orderAction: OrderAction;
  orderQty: string;
  existingProductType: string;
} & ({ isBracketOrder: 'false' } | { isBracketOrder: 'true'; modifyOrderDetails: ModifyOrderDetails });

export const convertSymbol = serverCall<Convertible & { convertTo: string }, { msg?: string }>(
  URL_PATHS.CONVERT_POSITION,
);
