import { useCallback } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { onBackKey } from '@/platform/backKey';
import { isBackBlocked } from '@/services/api/writeLocks';
import { useWhileFocused } from './focus';

/** Gives the phone's back key to the screen around this component, while that screen has focus. */
export function useBackKey(onBack: () => void): void {
  const latest = useLatest(onBack);
  useWhileFocused(
    useCallback(
      () =>
        onBackKey(() => {
          if (!isBackBlocked()) latest.current();
          return true;
        }),
      [],
    ),
  );
}
