import type { Subject } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';

export interface Lock {
  /** False once it is released, or the login that took it is over. */
  isHeld(): boolean;
  /** Settles when it is held no more. */
  lost: Promise<undefined>;
  release(): void;
  /** The phone no longer knows what the server holds: starts reading it anew. */
  fallBehind(reload: Reload): void;
  /** Reads it once more before the next write: a call that timed out may land after the first reading. */
  catchUp(): Promise<'level' | 'reloaded' | 'behind'>;
}

type WrittenEnd = 'done' | 'unknown';
type Reload = () => Promise<boolean>;

const held = new Map<string, { holdsBack: boolean; lose(): void }>();
const behind = new Map<string, Reload>();
const lockListeners = new Set<() => void>();
const writtenListeners = new Set<(subjects: readonly Subject[], end: WrittenEnd) => void>();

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

/** Undefined while another write holds it, or the lock of the row that this one changes. */
export function takeLock(name: string, holdsBack = false, row = name): Lock | undefined {
  if (held.has(name) || held.has(row)) return undefined;
  const holder = { holdsBack, lose: () => {} };
  const lost = new Promise<undefined>((resolve) => {
    holder.lose = () => resolve(undefined);
  });
  const isHeld = () => held.get(name) === holder;
  const read = (reload: Reload) => reload().catch(() => false);
  held.set(name, holder);
  held.set(row, holder);
  locksChanged();
  return {
    isHeld,
    lost,
    release: () => {
      if (!isHeld()) return;
      held.delete(name);
      held.delete(row);
      holder.lose();
      locksChanged();
    },
    fallBehind: (reload) => {
      behind.set(name, reload);
      void read(reload);
    },
    catchUp: async () => {
      const reload = behind.get(name);
      if (!reload) return 'level';
      if (!(await read(reload))) return 'behind';
      if (isHeld()) behind.delete(name);
      return 'reloaded';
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
export function onWritten(subject: Subject, listener: (end: WrittenEnd) => void): () => void {
  const entry = (subjects: readonly Subject[], end: WrittenEnd) =>
    subjects.includes(subject) && listener(end);
  writtenListeners.add(entry);
  return () => void writtenListeners.delete(entry);
}

export function announceWritten(subjects: readonly Subject[], end: WrittenEnd): void {
  for (const listener of [...writtenListeners]) listener(subjects, end);
}
