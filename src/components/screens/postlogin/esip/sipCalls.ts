import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type { OrderResult } from '@/services/orders/orderRecords';
import type { Figure, SipFilterEntry, SipSection } from '@/utils/sips';
import type { SortOrder } from '@/utils/sortOrder';
import type { EsipOrderpadDetails, EsipOrderRequest, EsipTransactionDetails, SipBook } from './sipRecords';

export const SipOrderpadDetails = serverCall<
  { symObj: { symbolToken: string } },
  { eSipDetails: EsipOrderpadDetails }
>(URL_PATHS.ESIP_ORDERPAD_DETAILS, { needs: { eSipDetails: { frequencies: [{ name: 'text' }] } } });

const placement = (path: string) =>
  serverCall<EsipOrderRequest, OrderResult>(path, { needs: { action: 'text' } });

export const EsipOrderData = placement(URL_PATHS.PLACE_ESIP_ORDER);

export const ModifyOrder = placement(URL_PATHS.MODIFY_ESIP_ORDER);

export interface SipBookQuery {
  status: SipSection;
  dateType: '1';
  filterObj: { fromDate: ''; toDate: ''; filterBy: string[]; sortOrder: SortOrder; sortBy: string };
}

export const SipOrderbookList = serverCall<SipBookQuery, SipBook>(URL_PATHS.ESIP_ORDERBOOK, {
  needs: { orders: [{ symObj: {} }] },
});

/** Only the first entry counts. */
export const EsipFilterList = serverCall<Empty, { esipFilterList?: SipFilterEntry[] }>(
  URL_PATHS.ESIP_FILTER_LIST,
);

export interface AboutSip {
  sipId: Figure;
}

export const EsipTransaction = serverCall<AboutSip, { eSipDetails?: EsipTransactionDetails }>(
  URL_PATHS.ESIP_TRANSACTION_DETAILS,
);

export interface ActionReply {
  msg?: string;
}

export const PauseSipOrder = serverCall<AboutSip, ActionReply>(URL_PATHS.PAUSE_ESIP_ORDER);

export const DeleteSipOrder = serverCall<AboutSip, ActionReply>(URL_PATHS.DELETE_ESIP_ORDER);

/** The side is written as the SIP's record has it, in capitals. */
export const ResumeSipOrder = serverCall<AboutSip & { transactionType: string }, ActionReply>(
  URL_PATHS.RESUME_ESIP_ORDER,
);
