import { useState } from 'react';
import { useServerData } from '@/components/common/load/useServerData';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { serverWrite } from '@/services/api/serverWrite';
import { storeFundsWithdrawResponse } from '@/store/fundsStore';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { type BankAccountRecord, banksOf } from '@/utils/funds';
import { inrFormat } from '@/utils/numbers';
import {
  cancelWithdrawTransaction,
  getBankList,
  getPayInDetails,
  getWithdraw,
  getWithdrawalAmount,
} from '../fundsCalls';
import { RESULTS } from './ResultBar';

const MOVES_MONEY = { changes: ['funds'], lock: 'withdrawal', blocksBack: true } as const;

export const withdraw = serverWrite(getWithdraw, {
  ...MOVES_MONEY,
  about: ({ amt, bankName }) => `Withdrawal of ₹\u00a0${inrFormat(amt)} to ${bankName}`,
  doneText: RESULTS.placed.line,
});

export const cancelWithdrawal = serverWrite(cancelWithdrawTransaction, {
  ...MOVES_MONEY,
  about: 'Cancellation of your withdrawal',
  doneText: RESULTS.cancelled.line,
  refusal: ({ cancelDetails: { isCancelled, msg } }) =>
    isCancelled === 'true' ? undefined : msg || 'The request could not be cancelled.',
});

/**
 * The account of a withdrawal. The server doesn't tell where a pending request goes, so only the visit in which it was
 * made knows. Its ID comes with the load that follows. Any later load may bring another phone's request.
 */
interface Destination {
  bank: BankAccountRecord;
  transId?: string;
}

/** Compares what identifies an account in a withdrawal. */
const isSameAccount = (one: BankAccountRecord, other: BankAccountRecord) =>
  one.bankAccount === other.bankAccount && one.bankName === other.bankName;

/** The available amount, the accounts and a pending request, from three calls in a row. */
export function useWithdrawal(onFailed: () => void) {
  const { onFailureResp } = useScreen();
  const [banks, setBanks] = useState<readonly BankAccountRecord[]>([]);
  const [picked, pickBank] = useState<BankAccountRecord>();
  // The account is kept when the list loads again. If it is gone, none is chosen, so that the money doesn't go to
  // another one unnoticed.
  const bank = picked && banks.find((other) => isSameAccount(other, picked));
  const [destination, setDestination] = useState<Destination>();
  // From the store, so that the last figures are shown if the calls fail.
  const details = useAppSelector(({ fundsStore }) => fundsStore.withdrawFunds.withdrawalDetails);
  const request = details?.withdrawReqDtls;
  const chain = useServerData({
    load: async ({ ask }) => {
      const [segmentType] = (await ask(getPayInDetails, {})).segmentList;
      if (segmentType === undefined) return { reply: { withdrawalDetails: undefined } };
      const accounts = banksOf(await ask(getBankList, { segmentType }));
      setBanks(accounts);
      pickBank((shown) => shown ?? accounts[0]);
      return { segmentType, reply: await ask(getWithdrawalAmount, { segmentType }) };
    },
    changedBy: 'funds',
    emptyInfoIDs: [],
    onData: ({ reply }, reason) => {
      rootStore.dispatch(storeFundsWithdrawResponse(reply));
      const transId = reply.withdrawalDetails?.withdrawReqDtls?.transId;
      setDestination((last) => {
        if (!last || last.transId) return last;
        return reason === 'written' ? { ...last, transId } : undefined;
      });
    },
    onFailure: (failure, reason) => {
      onFailureResp(failure, reason);
      onFailed();
    },
  });
  useLoaderWhile(chain.pending !== undefined);
  // The form would send old figures.
  const failed = chain.state === 'failed' || chain.stale;

  return {
    chain,
    failed,
    details,
    banks,
    bank,
    pickBank,
    /** Where the pending request goes, if that is known. */
    paidTo: request?.transId && request.transId === destination?.transId ? destination.bank : undefined,
    /** To be called when a withdrawal to this account was accepted. */
    setPaidTo: (paidTo: BankAccountRecord) => setDestination({ bank: paidTo }),
    /** Undefined while the figures may be outdated. Without it nothing can be withdrawn. */
    segmentType: chain.pending || failed ? undefined : chain.data?.segmentType,
  };
}
