import { useServerData } from '@/components/common/load/useServerData';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { KeptReply } from '@/services/api/KeptReply';
import { banksOf } from '@/utils/funds';
import { getBankListAndModes } from '../fundsCalls';

/** The client's banks with their payment modes. None at all is not worth keeping. */
const BANKS = new KeptReply(async ({ ask }) => {
  const banks = banksOf(await ask(getBankListAndModes, {}));
  return banks.length > 0 ? banks : undefined;
});

/** Loads the banks in the background while the client types the amount. */
export function useBanksAhead(): void {
  useServerData({
    load: async ({ renewed }) => (await renewed(BANKS)) ?? [],
    reloadOn: [],
    onFailure: () => {},
  });
}

/** The banks, loaded in advance or now. The list doesn't change once it is shown. */
export function useBanks() {
  const { onFailureResp } = useScreen();
  const {
    data: banks = [],
    state,
    pending,
    reload,
  } = useServerData({
    load: async ({ kept }) => (await kept(BANKS)) ?? [],
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: onFailureResp,
  });
  useLoaderWhile(pending !== undefined);
  return { banks, missing: state !== 'loading' && banks.length === 0, reload };
}
