import { AppState, type AppStateStatus } from 'react-native';

/** On iOS "inactive" is also the moment in which a system prompt lies over the app. */
export type PhoneAppState = 'active' | 'inactive' | 'background';

/** A timer set while the app is away fires when it is back. */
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
