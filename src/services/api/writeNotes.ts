import { LOCAL_STORE } from '@/constants/localStore';
import { readSecret, removeSecret, storeSecret } from '@/platform/secureStorage';
import { loginEpoch, onLoginEpoch } from './sessionExpiry';

/**
 * How a client's writes ended, until the client has been told. Meanwhile the session may end or the phone may close the
 * app, so this lies in protected storage, under the client's login ID.
 */
interface Note {
  id: number;
  /** What the client is told. Until the answer has come, this says that it may have gone through. */
  text: string;
  /** The client needs to know it before the next login. */
  aboutPassword: boolean;
}

export interface WriteNote {
  /** The answer has come. */
  end(text: string): void;
  /** The client has been told, or nothing was sent. */
  remove(): void;
}

const nameOf = (loginID: string) => `${LOCAL_STORE.WRITE_NOTES} ${loginID.toUpperCase()}`;

const listeners = new Set<() => void>();
/** Notes whose senders are still there to tell the client, with the login during which that is so. */
const inHand = new Map<number, { epoch: number; hasEnded: boolean }>();

onLoginEpoch(() => {
  // Those on their way follow with their answers.
  for (const [id, { hasEnded }] of inHand) if (hasEnded) inHand.delete(id);
});
let queue: Promise<unknown> = Promise.resolve();
let lastID = Date.now();

/** In turn, so that no change is lost. Resolves to the client's notes after it. */
function change(
  loginID: string,
  edit: (notes: readonly Note[]) => readonly Note[],
): Promise<readonly Note[]> {
  const done = queue.then(async () => {
    const before: readonly Note[] = JSON.parse((await readSecret(nameOf(loginID))) ?? '[]');
    const after = edit(before);
    if (after === before) return before;
    if (after.length > 0) await storeSecret(nameOf(loginID), JSON.stringify(after));
    else await removeSecret(nameOf(loginID));
    for (const listener of [...listeners]) listener();
    return after;
  });
  queue = done.catch(() => {});
  return done;
}

const without = (notes: readonly Note[], ids: readonly number[]) =>
  notes.some(({ id }) => ids.includes(id)) ? notes.filter(({ id }) => !ids.includes(id)) : notes;

/** Called when a write is sent, which doesn't wait for it. */
export function noteWrite(loginID: string, { text, aboutPassword }: Omit<Note, 'id'>): WriteNote {
  lastID += 1;
  const id = lastID;
  const put = (next: string) =>
    void change(loginID, (notes) => [...without(notes, [id]), { id, text: next, aboutPassword }]);
  const epoch = loginEpoch();
  inHand.set(id, { epoch, hasEnded: false });
  put(text);
  return {
    end: (next) => {
      if (epoch === loginEpoch()) inHand.set(id, { epoch, hasEnded: true });
      else inHand.delete(id);
      put(next);
    },
    remove: () => {
      inHand.delete(id);
      void change(loginID, (notes) => without(notes, [id]));
    },
  };
}

export interface Untold {
  texts: readonly string[];
  /** To be called once the client has read them. */
  forget(): void;
}

/** What this client has to be told here, since nobody else will. Before the login, only about the password. */
export async function untoldOf(loginID: string, beforeLogin = false): Promise<Untold> {
  const notes = (await change(loginID, (all) => all)).filter(
    ({ id, aboutPassword }) => !inHand.has(id) && (!beforeLogin || aboutPassword),
  );
  const ids = notes.map(({ id }) => id);
  return {
    texts: notes.map(({ text }) => text),
    forget: () => void change(loginID, (all) => without(all, ids)),
  };
}

export function onNotesChanged(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
