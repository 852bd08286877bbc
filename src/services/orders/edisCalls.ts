import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { ProductType } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** EDIS: a client who hasn't given the broker a power of attorney must authorise each sale on the depository's page. */

export interface EdisApproval {
  symObj: SymbolRecord;
  qty: string;
}

export interface EdisOffer {
  isAuthRequired: FlagText;
  isApproveAll: FlagText;
  isApproveSingle: FlagText;
  /** The preselected option: "approveAll", "approveSingle" or neither. */
  optedApproval: string;
  showTPIN: FlagText;
}

/** `modifyApprovedQty`: already authorised for the order that is modified. */
export const getEDISAuthorizationDetails = serverCall<
  EdisApproval & { productType: ProductType; modifyApprovedQty: string | 0 },
  EdisOffer
>(URL_PATHS.EDIS_AUTHORISATION_DETAILS);

/** Returns the address of the depository's page for these approvals. */
export const edisConfigDetails = serverCall<
  { isApproveAll: FlagText; isHoldingsFlow: FlagText; approvalDetails: EdisApproval[] },
  { url: string }
>(URL_PATHS.EDIS_CONFIG, { needs: { url: 'text' } });

/** Has the depository send the client a T-PIN. */
export const generateTPin = serverCall<Empty, Empty>(URL_PATHS.GENERATE_TPIN);
