import { AppState, type AppStateStatus } from 'react-native';

/** On iOS the app is also "inactive" while a system prompt covers it. */
export type PhoneAppState = 'active' | 'inactive' | 'background';

/** A phone fires timers that were set in the background only when the app is active again. */
export const timersRunInBackground: boolean = false;

export function currentAppState(): PhoneAppState {
  return known(AppState.currentState);
}

export function onAppStateChange(listener: (state: PhoneAppState) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(known(state)));
  return () => subscription.remove();
}

function known(state: AppStateStatus): PhoneAppState {
  return state === 'background' || state === 'inactive' ? state : 'active';
}
