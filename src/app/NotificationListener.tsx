import { useEffect } from 'react';
import { startNotifications } from '@/services/notifications/notifications';

let started = false;

/** Starts listening once, and never stops. */
export function NotificationListener() {
  useEffect(() => {
    if (started) return;
    started = true;
    startNotifications();
  }, []);
  return null;
}
