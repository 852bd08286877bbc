import type { Subject } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';

export interface Lock {
  /** False once it is released, or the login that took it is over. */
  isHeld(): boolean;
  /** Settles when that login is over. */
  lost: Promise<undefined>;
  release(): void;
  /** The phone no longer knows what the server holds: starts reading it anew. */
  fallBehind(reload: Reload): void;
  /** Waits for that reading, and tries it once more if it failed. */
  caughtUp(): Promise<boolean>;
}

type Reload = () => Promise<boolean>;

const held = new Map<string, { holdsBack: boolean; lose(): void }>();
const behind = new Map<string, { reload: Reload; reading: Promise<boolean> }>();
const lockListeners = new Set<() => void>();
const writtenListeners = new Set<(subjects: readonly Subject[]) => void>();

onLoginEpoch(() => {
  for (const { lose } of held.values()) lose();
  held.clear();
  behind.clear();
  locksChanged();
});

function locksChanged(): void {
  for (const listener of [...lockListeners]) listener();
}

export const lockName = ({ lock, call }: { lock?: string; call: { path: string } }, id = '') =>
  `${lock ?? call.path} ${id}`;

/** Undefined while another write holds it. */
export function takeLock(name: string, holdsBack = false): Lock | undefined {
  if (held.has(name)) return undefined;
  const holder = { holdsBack, lose: () => {} };
  const lost = new Promise<undefined>((resolve) => {
    holder.lose = () => resolve(undefined);
  });
  const isHeld = () => held.get(name) === holder;
  const read = (reload: Reload) => reload().catch(() => false);
  held.set(name, holder);
  locksChanged();
  return {
    isHeld,
    lost,
    release: () => {
      if (!isHeld()) return;
      held.delete(name);
      locksChanged();
    },
    fallBehind: (reload) => behind.set(name, { reload, reading: read(reload) }),
    caughtUp: async () => {
      const owed = behind.get(name);
      if (!owed) return true;
      const isRead = (await owed.reading) || (isHeld() && (await read(owed.reload)));
      if (isRead && isHeld()) behind.delete(name);
      return isRead;
    },
  };
}

export const isLocked = (name: string) => held.has(name);

/** Money or an order is on its way: the client stays where its outcome will be shown. */
export const backMustWait = () => [...held.values()].some(({ holdsBack }) => holdsBack);

export function onLocksChanged(listener: () => void): () => void {
  lockListeners.add(listener);
  return () => void lockListeners.delete(listener);
}

/** Told when a write has changed the subject, or may have. */
export function onWritten(subject: Subject, listener: () => void): () => void {
  const entry = (subjects: readonly Subject[]) => subjects.includes(subject) && listener();
  writtenListeners.add(entry);
  return () => void writtenListeners.delete(entry);
}

export function announceWritten(subjects: readonly Subject[]): void {
  for (const listener of [...writtenListeners]) listener(subjects);
}
