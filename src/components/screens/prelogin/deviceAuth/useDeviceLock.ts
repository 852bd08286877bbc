import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { hasDeviceLock } from '@/services/session/secureLogin';

/** Whether the phone has a device lock. Checked again when the client returns to the app, maybe after setting one. */
export function useDeviceLock() {
  const [isLocked, setLocked] = useState(true);

  const checkLock = useCallback(async () => {
    const found = await hasDeviceLock();
    setLocked(found);
    return found;
  }, []);

  useFocusEffect(
    useCallback(() => {
      void checkLock();
      return onAppStateChange((state) => state === 'active' && void checkLock());
    }, [checkLock]),
  );
  return { isLocked, checkLock };
}
