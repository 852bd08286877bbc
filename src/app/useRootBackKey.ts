import { useEffect } from 'react';
import { onBackKey } from '@/platform/backKey';
import { isBackBlocked } from '@/services/api/writeLocks';
import { goBack, navigationRef } from '@/services/navigation';

/** The last to be asked: a back key that no screen wants leads one screen back, and from the first one out. */
export function useRootBackKey(): void {
  useEffect(
    () =>
      onBackKey(() => {
        if (isBackBlocked()) return true;
        if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
        goBack();
        return true;
      }),
    [],
  );
}
