export interface PaymentModeRecord {
  /** "upi", "netBanking" or "neft"; others aren't offered. */
  type: string;
  isEnabled: 'true' | 'false';
}

export interface BankAccountRecord {
  /** Also what tells one account from another. */
  dispBankDetails: string;
  bankName: string;
  bankAccount: string;
  bankAccountNo?: string;
  ifsc: string;
  bankCode: string;
  opted_mode?: string;
  modes?: PaymentModeRecord[];
}

export interface BankList {
  bankList: BankAccountRecord[];
}

export interface WithdrawalDetails {
  withdrawableAmt: { amt: string; dispAmt: string };
  availableAmt: { dispAmt: string };
  referenceNo: string;
  pendingWReq: 'true' | 'false';
  /** Comes also when nothing is pending, for its disclaimer. */
  withdrawReqDtls: { transId: string; amount: string; disclaimer: string; pendingDisclaimer: string };
}
