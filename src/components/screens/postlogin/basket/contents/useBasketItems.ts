import { useState } from 'react';
import { useServerData } from '@/components/common/load/useServerData';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { ERROR_INFOID } from '@/constants/codes';
import { listBasketSymbols } from '../basketCalls';
import type { BasketSymbolsResponse } from '../basketRecords';

/**
 * A basket's items. Changes and orders are made of the whole list, so they may start only from one that is
 * `current`: answered since the client was last elsewhere, and since the last write.
 */
export function useBasketItems(basketId: string) {
  const { onFailureResp } = useScreen();
  const [outdated, setOutdated] = useState(false);
  const loaded = useServerData<BasketSymbolsResponse>({
    load: ({ ask }) => ask(listBasketSymbols, { basketId }),
    fromRefusal: ({ infoID, resp }) =>
      infoID === ERROR_INFOID.ERROR_MSG ? { ...(resp?.data as object), basketSymbols: [] } : undefined,
    isEmpty: ({ basketSymbols }) => basketSymbols.length === 0,
    emptyInfoIDs: [],
    changedBy: 'baskets',
    onData: () => setOutdated(false),
    onFailure: (failure, reason) => {
      if (reason !== 'pull') setOutdated(true);
      onFailureResp(failure);
    },
  });
  const reloading = loaded.data !== undefined && loaded.pending !== undefined && !loaded.refreshing;
  useLoaderWhile(reloading);
  return { ...loaded, outdated, current: loaded.data !== undefined && !outdated && !reloading };
}
