import { useState } from 'react';
import { useServerData } from '@/components/common/load/useServerData';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { serverWrite } from '@/services/api/serverWrite';
import { storeFundsWithdrawResponse } from '@/store/fundsStore';
import { rootStore, useAppSelector } from '@/store/rootStore';
import type { BankAccountRecord } from '@/utils/funds';
import {
  cancelWithdrawTransaction,
  getBankList,
  getPayInDetails,
  getWithdraw,
  getWithdrawalAmount,
} from '../fundsCalls';
import { RESULTS } from './ResultBar';

const MOVES_MONEY = { changes: ['funds'], lock: 'withdrawal', blocksBack: true } as const;

export const withdraw = serverWrite(getWithdraw, { ...MOVES_MONEY, doneText: RESULTS.placed.line });

export const cancelWithdrawal = serverWrite(cancelWithdrawTransaction, {
  ...MOVES_MONEY,
  doneText: RESULTS.cancelled.line,
  refusal: ({ cancelDetails: { isCancelled, msg } }) =>
    isCancelled === 'true' ? undefined : msg || 'The request could not be cancelled.',
});

/** By what a withdrawal names. */
const isSameAccount = (one: BankAccountRecord, other: BankAccountRecord) =>
  one.bankAccount === other.bankAccount && one.bankName === other.bankName;

/** What may be withdrawn, to which account, and whether a request is pending: a chain of three calls. */
export function useWithdrawal(onFailed: () => void) {
  const { onFailureResp } = useScreen();
  const [banks, setBanks] = useState<readonly BankAccountRecord[]>([]);
  const [picked, pickBank] = useState<BankAccountRecord>();
  // A choice outlives a new list. One that is gone from it leaves none: the money must not go elsewhere unseen.
  const bank = picked ? banks.find((other) => isSameAccount(other, picked)) : banks[0];
  // From the store, so that a visit whose chain fails still has the figures of the last.
  const details = useAppSelector(({ fundsStore }) => fundsStore.withdrawFunds.withdrawalDetails);
  const chain = useServerData({
    load: async ({ ask }) => {
      const [segmentType] = (await ask(getPayInDetails, {})).segmentList;
      if (segmentType === undefined) return { reply: {} };
      const { bankList } = await ask(getBankList, { segmentType });
      setBanks(bankList);
      return { segmentType, reply: await ask(getWithdrawalAmount, { segmentType }) };
    },
    changedBy: 'funds',
    emptyInfoIDs: [],
    clearOn: () => true,
    onData: ({ reply }) => rootStore.dispatch(storeFundsWithdrawResponse(reply)),
    onFailure: (failure) => {
      onFailureResp(failure);
      onFailed();
    },
  });
  useLoaderWhile(chain.pending !== undefined);

  return {
    chain,
    details,
    banks,
    bank,
    pickBank,
    /** Only while what is shown is the server's latest word. Without it no money is moved. */
    segmentType: chain.pending ? undefined : chain.data?.segmentType,
  };
}
