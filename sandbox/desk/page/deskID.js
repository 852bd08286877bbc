// @ts-check

const REMEMBERED = 'desk phones';

/**
 * Each window is one phone. It keeps its phone over a reload, and a new window takes the first remembered one
 * that no other window holds, so that a client who logged in yesterday finds that phone again.
 * @returns {Promise<string>}
 */
export async function chooseDeskID() {
  const own = sessionStorage.getItem(REMEMBERED);
  // Locks are missing on pages that are neither local nor https: each window then has a phone of its own.
  if (!navigator.locks) return remember(own ?? newID());

  // A reload may arrive before the page it replaces has let go.
  if (own && (await hold(own, { signal: AbortSignal.timeout(1000) }))) return own;
  /** @type {string[]} */
  const remembered = JSON.parse(localStorage.getItem(REMEMBERED) ?? '[]');
  for (const id of remembered) {
    if (await hold(id, { ifAvailable: true })) return remember(id);
  }
  const id = newID();
  await hold(id, { ifAvailable: true });
  localStorage.setItem(REMEMBERED, JSON.stringify([...remembered, id]));
  return remember(id);
}

/** @param {string} id */
function remember(id) {
  sessionStorage.setItem(REMEMBERED, id);
  return id;
}

function newID() {
  return Math.random().toString(36).slice(2, 10);
}

/**
 * Holds the phone until this window closes.
 * @param {string} id
 * @param {LockOptions} options
 * @returns {Promise<boolean>}
 */
function hold(id, options) {
  return new Promise((resolve) => {
    navigator.locks
      .request(`phone ${id}`, options, (lock) => {
        resolve(lock !== null);
        return lock && new Promise(() => {});
      })
      .catch(() => resolve(false));
  });
}
