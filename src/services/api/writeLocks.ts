import type { Subject } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';

export interface Lock {
  /** False once it is released, or the login that took it is over. */
  isHeld(): boolean;
  /** Settles when it is held no more. */
  lost: Promise<undefined>;
  release(): void;
}

type WrittenEnd = 'done' | 'unknown';

const held = new Map<string, { holdsBack(): boolean; lose(): void }>();
const lockListeners = new Set<() => void>();
const writtenListeners = new Set<(subjects: readonly Subject[], end: WrittenEnd) => void>();
const inDoubt = new Set<Subject>();

onLoginEpoch(() => {
  for (const { lose } of held.values()) lose();
  held.clear();
  inDoubt.clear();
  locksChanged();
});

function locksChanged(): void {
  for (const listener of [...lockListeners]) listener();
}

export const lockName = ({ lock, call }: { lock?: string; call: { path: string } }, id = '') =>
  `${lock ?? call.path} ${id}`;

/** Undefined while another write holds it, or the lock of the row that this one changes. */
export function takeLock(name: string, holdsBack = () => false, row = name): Lock | undefined {
  if (held.has(name) || held.has(row)) return undefined;
  const holder = { holdsBack, lose: () => {} };
  const lost = new Promise<undefined>((resolve) => {
    holder.lose = () => resolve(undefined);
  });
  const isHeld = () => held.get(name) === holder;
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
  };
}

export const isLocked = (name: string) => held.has(name);

/** Money or an order is on its way: the client stays where its outcome will be shown. */
export const backMustWait = () => [...held.values()].some(({ holdsBack }) => holdsBack());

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

/** The last write to it went without an answer, and may land late: what is read now counts only for the moment. */
export const isInDoubt = (subject: Subject) => inDoubt.has(subject);

export function announceWritten(subjects: readonly Subject[], end: WrittenEnd): void {
  for (const subject of subjects) {
    if (end === 'unknown') inDoubt.add(subject);
    else inDoubt.delete(subject);
  }
  for (const listener of [...writtenListeners]) listener(subjects, end);
}
