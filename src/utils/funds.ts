export type PayMode = 'upi' | 'netBanking' | 'neft';

export interface PaymentModeRecord {
  /** A `PayMode`; others aren't offered. */
  type: string;
  isEnabled: 'true' | 'false';
}

export interface BankAccountRecord {
  /** Also identifies the account. */
  dispBankDetails: string;
  bankName: string;
  bankAccount: string;
  bankAccountNo?: string;
  ifsc: string;
  bankCode: string;
  opted_mode?: PayMode;
  modes?: PaymentModeRecord[];
}

export interface BankList {
  bankList: BankAccountRecord[];
}

/** A reply without a list names no banks. */
export const banksOf = (reply?: Partial<BankList>): readonly BankAccountRecord[] =>
  Array.isArray(reply?.bankList) ? reply.bankList : [];

export interface WithdrawalDetails {
  withdrawableAmt: { amt: string; dispAmt: string };
  availableAmt: { dispAmt: string };
  referenceNo: string;
  pendingWReq: 'true' | 'false';
  /** Also sent if nothing is pending, because of the disclaimer. */
  withdrawReqDtls: { transId: string; amount: string; disclaimer: string; pendingDisclaimer: string };
}
