/*
 * Derives a client's bank accounts from one fixed table, so the same client gets the same accounts
 * on each call and nothing has to be stored. The mobile number is what tells two clients' accounts
 * apart.
 */
import { flagText } from '@/services/api/serverCall';
import type { BankAccountRecord } from '@/utils/funds';
import type { Client } from './accounts';

const BANKS = [
  {
    bankName: 'Banyan Bank',
    bankCode: 'BNYN',
    last: '4821',
    opted: 'upi',
    on: ['upi', 'netBanking', 'neft'],
  },
  { bankName: 'Konkan Trust Bank', bankCode: 'KNKT', last: '1196', opted: 'neft', on: ['upi', 'neft'] },
  {
    bankName: 'Konkan Trust Bank',
    bankCode: 'KNKT',
    last: '7305',
    opted: 'netBanking',
    on: ['netBanking', 'neft'],
  },
] as const;

/** Every client has three accounts with different payment modes, two of them at one bank. */
export function banksOf({ mobileNumber }: Client): BankAccountRecord[] {
  return BANKS.map(({ bankName, bankCode, last, opted, on }) => {
    // For mobile number 9876543210 and the first bank this gives 505432104821: the prefix, the
    // number's last six digits and the row's four.
    const bankAccount = `50${mobileNumber.slice(-6)}${last}`;
    return {
      dispBankDetails: `${bankName}, XX${last}`,
      bankName,
      bankAccount,
      bankAccountNo: bankAccount,
      ifsc: `${bankCode}000${last}`,
      bankCode,
      opted_mode: opted,
      modes: ['upi', 'netBanking', 'neft'].map((type) => ({
        type,
        isEnabled: flagText(on.some((mode) => mode === type)),
      })),
    };
  });
}
