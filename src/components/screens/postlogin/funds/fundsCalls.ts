import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { BankList, WithdrawalDetails } from '@/utils/funds';
import type {
  BeneficiaryDetails,
  FundsTransaction,
  HistoryRequest,
  PayInDetailsReply,
  PayInRequest,
  TransactionFilter,
  TransactionResponseData,
  WithdrawalRequest,
} from './fundsRecords';

// Paying in

export const getBankListAndModes = serverCall<Empty, Partial<BankList>>(URL_PATHS.FUND_BANK_LIST_AND_MODES);

/** `description` tells why a UPI ID isn't valid. */
export const getVpaValidation = serverCall<{ vpa: string }, { status: FlagText; description: string }>(
  URL_PATHS.VPA_VALIDATION,
);

/** Opens an order with the gateway. No money moves before the client pays it in the checkout. */
export const getFundsPayInDetails = serverCall<PayInRequest, PayInDetailsReply>(URL_PATHS.PAYINDETAILS, {
  needs: { echoDetails: { pgOrderId: 'text' }, pgData: {} },
});

/** The same outcome may be posted again: it is credited once. */
export const sendTransactionResponse = serverCall<TransactionResponseData, { msg: string }>(
  URL_PATHS.POST_TRANSACTION,
);

export const getBeneficiaryDetails = serverCall<Empty, BeneficiaryDetails>(
  URL_PATHS.GET_BENEFICIARY_DETAILS,
  { needs: { beneficiaryInfo: {} } },
);

// Withdrawing

const ENCRYPTED = { encrypted: true };

/** An entry of `segmentList`. */
interface Segment {
  segmentType: string;
}

export const getPayInDetails = serverCall<Empty, { segmentList: string[] }>(URL_PATHS.FUND_PAYIN_DETAILS, {
  ...ENCRYPTED,
  needs: { segmentList: 'list' },
});

export const getBankList = serverCall<Segment, Partial<BankList>>(
  URL_PATHS.FUND_BANK_LIST_AND_MODES,
  ENCRYPTED,
);

export const getWithdrawalAmount = serverCall<Segment, { withdrawalDetails: WithdrawalDetails }>(
  URL_PATHS.FUND_WITHDRAWABLE_AMOUNT,
  { ...ENCRYPTED, needs: { withdrawalDetails: { withdrawableAmt: {} } } },
);

export const getWithdraw = serverCall<WithdrawalRequest, { disclaimer: string }>(
  URL_PATHS.FUND_WITHDRAW,
  ENCRYPTED,
);

export const cancelWithdrawTransaction = serverCall<
  { transId: string; refNo: string },
  { cancelDetails: { isCancelled: FlagText; msg: string } }
>(URL_PATHS.CANCEL_WITHDRAW_TRANSACTION, ENCRYPTED);

// Looking back

export const getTransactionFilter = serverCall<Empty, { transactionFilter: TransactionFilter }>(
  URL_PATHS.FUND_TRANSFER_FILTER,
  { ...ENCRYPTED, needs: { transactionFilter: { dateFilter: { fromDate: 'text', toDate: 'text' } } } },
);

/** A period without transactions is refused with "no data". */
export const getViewTransaction = serverCall<HistoryRequest, { transactions: FundsTransaction[] }>(
  URL_PATHS.FUND_VIEW_TRANSACTION,
  { ...ENCRYPTED, needs: { transactions: [{}] } },
);
