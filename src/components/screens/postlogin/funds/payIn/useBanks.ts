import { useState } from 'react';
import { useServerData } from '@/components/common/load/useServerData';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { placeRequest } from '@/services/api/placeRequest';
import { storeBankDetailsAndModes } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';
import { type BankList, banksOf } from '@/utils/funds';
import { getBankListAndModes } from '../fundsCalls';

const keep = (reply: Partial<BankList>) => rootStore.dispatch(storeBankDetailsAndModes(reply));
const keptBanks = () => banksOf(rootStore.getState().fundsStore.bankDetails);

/** Loads the banks in the background while the client types the amount. Returns the function that cancels it. */
export function fetchBanksAhead(): () => void {
  return placeRequest(
    getBankListAndModes,
    {},
    { onSuccess: ({ data }) => keep(data), onFailure: ({ kind }) => kind !== 'canceled' && keep({}) },
  ).cancel;
}

/** The banks, loaded in advance or now. The list doesn't change once it is shown. */
export function useBanks() {
  const { onFailureResp } = useScreen();
  const [ahead] = useState(keptBanks);
  const { data, state, pending, reload } = useServerData({
    load: ({ ask }) => ask(getBankListAndModes, {}),
    paused: ahead.length > 0,
    reloadOn: [],
    emptyInfoIDs: [],
    onData: keep,
    onFailure: onFailureResp,
  });
  useLoaderWhile(pending !== undefined);
  const banks = ahead.length > 0 ? ahead : banksOf(data);
  return { banks, missing: state !== 'loading' && banks.length === 0, reload };
}
