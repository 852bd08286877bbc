import { useCallback } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { onBackKey } from '@/platform/backKey';
import { ignoresBack } from '@/services/api/writeLocks';
import { useWhileFocused } from './focus';

/** Handles Android's back key while this screen has focus. */
export function useBackKey(onBack: () => void): void {
  const latest = useLatest(onBack);
  useWhileFocused(
    useCallback(
      () =>
        onBackKey(() => {
          if (!ignoresBack()) latest.current();
          return true;
        }),
      [],
    ),
  );
}
