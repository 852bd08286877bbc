/*
 * Holds the client's balance and the last withdrawal reply, both dropped when a session ends or
 * another client logs in.
 */
import type { WithdrawalDetails } from '@/utils/funds';
import { makeSlice } from './makeSlice';
import { anotherClient, SESSION_ENDS } from './resetActions';

interface Funds {
  /** Available for trading, as display text. */
  balance: string;
  /**
   * `withdrawalDetails` is absent until a reply is stored, so readers must cope with an empty
   * object.
   */
  withdrawFunds: { withdrawalDetails?: WithdrawalDetails };
}

const funds = makeSlice<Funds>({
  balance: '0',
  withdrawFunds: {},
});

export const fundsReducer = funds.reducer;

funds.resetsOn([...SESSION_ENDS, anotherClient]);

export const storeFundsBalance = funds.sets('balance', 'Funds Available Balance');
export const storeFundsWithdrawResponse = funds.sets('withdrawFunds', 'Funds Withdraw Data');
