import { useState } from 'react';
import { useServerData } from '@/components/common/load/useServerData';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { placeRequest } from '@/services/api/placeRequest';
import { storeBankDetailsAndModes } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';
import type { BankList } from '@/utils/funds';
import { getBankListAndModes } from '../fundsCalls';

const keep = (reply: Partial<BankList>) => rootStore.dispatch(storeBankDetailsAndModes(reply));
const keptBanks = () => rootStore.getState().fundsStore.bankDetails.bankList;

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
    paused: ahead !== undefined,
    reloadOn: [],
    onData: keep,
    onFailure: onFailureResp,
  });
  useLoaderWhile(pending !== undefined);
  const banks = ahead ?? data?.bankList;
  return { banks: Array.isArray(banks) ? banks : [], failed: state === 'failed', reload };
}
