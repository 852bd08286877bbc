import { useSyncExternalStore } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/appState';

/** False while the app is in the background, or covered by a prompt of the phone. */
export const useAppInSight = (): boolean =>
  useSyncExternalStore(onAppStateChange, currentAppState) === 'active';
