import { useEffect } from 'react';
import { onBackKey } from '@/platform/backKey';
import { ignoresBack } from '@/services/api/writeLocks';
import { goBack, navigationRef } from '@/services/navigation';

/** Runs if no screen has handled the back key: goes back one screen, or closes the app on the first one. */
export function useRootBackKey(): void {
  useEffect(
    () =>
      onBackKey(() => {
        if (ignoresBack()) return true;
        if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
        goBack();
        return true;
      }),
    [],
  );
}
