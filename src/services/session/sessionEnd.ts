/** Why the server ended a session, and who was in. */
export interface SessionEnd {
  reason: 'expired' | 'appRejected';
  loginID: string;
  loggedIn: boolean;
}

type Listener = (end: SessionEnd) => void;

const listeners = new Set<Listener>();

/** Told of every ended session, also of a second one before the next login. */
export function onSessionEnd(listener: Listener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function announceSessionEnd(end: SessionEnd): void {
  for (const listener of [...listeners]) listener(end);
}
