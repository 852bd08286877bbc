import type { PhoneAppState } from './appState';
import { onDeskMessage } from './deskMessages.web';

export const timersRunInBackground: boolean = true;

const listeners = new Set<(state: PhoneAppState) => void>();

/** The desk, or a simulated page of the phone's settings, has put the app in the background. */
let covered = false;
let state = currentAppState();

export function currentAppState(): PhoneAppState {
  return covered || globalThis.document?.visibilityState === 'hidden' ? 'background' : 'active';
}

export function onAppStateChange(listener: (state: PhoneAppState) => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function coverApp(isCovered: boolean): void {
  covered = isCovered;
  tellChange();
}

function tellChange(): void {
  if (state === currentAppState()) return;
  state = currentAppState();
  for (const listener of [...listeners]) listener(state);
}

globalThis.document?.addEventListener?.('visibilitychange', tellChange);
onDeskMessage((message) => {
  if (message.type === 'appState') coverApp(message.state === 'background');
});
