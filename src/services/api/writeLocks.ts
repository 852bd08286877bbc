import { answerShield } from './answerShield';
import type { Resource } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';

export interface Lock {
  /** False once it is released, or the client has logged out. */
  isHeld(): boolean;
  /** Resolves when it is no longer held. */
  lost: Promise<undefined>;
  /** From now on the client stays on this screen, as long as the function says so. */
  blockBack(isInView?: () => boolean): void;
  release(): void;
}

/** Held while the client makes a payment, from the button to the result. No notification leads away from it. */
export const PAYMENT_LOCK = 'payment';

export type WrittenEnd = 'done' | 'unknown';

interface Holder {
  blocksBack(): boolean;
  lose(): void;
}

const held = new Map<string, Holder>();
const lockListeners = new Set<() => void>();
const writtenListeners = new Set<(resources: readonly Resource[], end: WrittenEnd) => void>();
const inDoubt = new Set<Resource>();
/** When the last write without an answer ended. */
const unansweredAt = new Map<Resource, number>();

/** Milliseconds in which a write without an answer may still be carried out. After them it is looked for once more. */
export const LATE_WRITE = 10_000;

onLoginEpoch(() => {
  for (const { lose } of held.values()) lose();
  held.clear();
  inDoubt.clear();
  unansweredAt.clear();
  locksChanged();
});

function locksChanged(): void {
  for (const listener of [...lockListeners]) listener();
}

export const lockName = ({ lock, call }: { lock?: string; call: { path: string } }, id = '') =>
  `${lock ?? call.path} ${id}`;

/** Undefined while another write holds this lock or that of the row. */
export function takeLock(name: string, row = name): Lock | undefined {
  if (held.has(name) || held.has(row)) return undefined;
  const holder: Holder = { blocksBack: () => false, lose: () => {} };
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
    blockBack: (isInView = () => true) => {
      holder.blocksBack = isInView;
      locksChanged();
    },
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

/** A write that moves money or places an order is pending: the client stays on the screen that shows its outcome. */
export const isBackBlocked = () => [...held.values()].some(({ blocksBack }) => blocksBack());

/** To be asked at each try to go back or to close a sheet. */
export function ignoresBack(): boolean {
  answerShield.noteTry();
  return isBackBlocked() || answerShield.getSnapshot();
}

export function onLocksChanged(listener: () => void): () => void {
  lockListeners.add(listener);
  return () => void lockListeners.delete(listener);
}

/**
 * Calls the listener when a write has changed the resource, or may have. At once if one may still do so: the client, who
 * has been told to look for it, may open the list only now.
 */
export function onWritten(resource: Resource, listener: (end: WrittenEnd) => void): () => void {
  const entry = (resources: readonly Resource[], end: WrittenEnd) =>
    resources.includes(resource) && listener(end);
  writtenListeners.add(entry);
  if (performance.now() - (unansweredAt.get(resource) ?? Number.NEGATIVE_INFINITY) < LATE_WRITE)
    listener('unknown');
  return () => void writtenListeners.delete(entry);
}

/** The last write to it got no answer and may still be carried out: what is loaded now may be outdated soon. */
export const isInDoubt = (resource: Resource) => inDoubt.has(resource);

export function announceWritten(resources: readonly Resource[], end: WrittenEnd): void {
  for (const resource of resources) {
    if (end === 'unknown') {
      inDoubt.add(resource);
      unansweredAt.set(resource, performance.now());
    } else inDoubt.delete(resource);
  }
  for (const listener of [...writtenListeners]) listener(resources, end);
}
