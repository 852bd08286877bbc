import type { PaymentProof } from '@/platform/checkout';
import type { BankAccountRecord, PayMode } from '@/utils/funds';
import type { SortOrder } from '@/utils/sortOrder';

export interface PayInRequest
  extends Pick<BankAccountRecord, 'dispBankDetails' | 'bankName' | 'bankAccount' | 'ifsc' | 'bankCode'> {
  /** The bank's preselected mode as it came, or the client's choice in small letters. */
  type: PayMode | Lowercase<PayMode> | '';
  /** Sent whatever the mode. */
  vpa: string;
  /** As the client typed it. */
  amount: string | 0;
}

export interface PayInDetailsReply {
  /** Sent back unchanged with the outcome. */
  echoDetails: { pgOrderId: string; merchantTransNo: string };
  /** For the gateway, which alone knows what the values mean. */
  pgData: Record<'amount' | 'email' | 'contact' | 'method' | 'currency' | 'bank' | 'vpa', string>;
}

export type TransactionResponseData = Pick<PayInDetailsReply, 'echoDetails'> &
  ({ status: 'true'; pgPayload: PaymentProof } | { status: 'false'; pgPayload: { description: unknown } });

export interface BeneficiaryDetails {
  beneficiaryInfo: {
    bankName: string;
    beneficiary: string;
    bankAccount: string;
    /** For banks that don't take the first number. */
    bankAccountNo: string;
    ifsc: string;
    /** The kind of account. */
    amountType: string;
  };
  /** The header is two texts joined by "|". */
  disclaimerInfo: { header: string; disclaimer: string };
}

export interface WithdrawalRequest {
  segmentType: string;
  /** With exactly two decimals. */
  amt: string;
  referenceNo: string;
  /** The account's `bankAccount`. */
  bankAccountNo: string;
  bankName: string;
}

/** Both days as "05 Mar 2024". */
export interface HistoryPeriod {
  fromDate: string;
  toDate: string;
}

export interface TransactionFilter {
  /** `maxDateRange` is the earliest day that may be asked for. */
  dateFilter: HistoryPeriod & { maxDateRange?: string };
  filterBy?: string[];
  sortBy?: { dispName: string; type: string }[];
}

export interface HistoryRequest extends HistoryPeriod {
  filterObj: { filterBy: string[]; sortOrder: SortOrder; sortBy: string };
}

export interface FundsTransaction {
  /** "WITHDRAW"; anything else is money paid in. */
  dispTransType: string;
  date: string;
  transAddtnlInfo?: { transId: string };
  /** Without a sign. */
  amt: string;
  transStatus: string;
}
