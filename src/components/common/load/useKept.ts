import { useSyncExternalStore } from 'react';
import type { KeptReply } from '@/services/api/KeptReply';

/** The app's last copy of such a reply. Loads nothing. */
export const useKept = <Value>({ subscribe, getSnapshot }: KeptReply<Value>): Value | undefined =>
  useSyncExternalStore(subscribe, getSnapshot, getSnapshot);
