// @ts-check

const REMEMBERED = 'desk phones';

/**
 * Each browser tab is one phone, and the desk ID identifies it. A tab keeps its phone after a reload. A new tab takes
 * the first stored phone that no other tab uses, so that a client who was logged in yesterday still is.
 * @returns {Promise<string>}
 */
export async function chooseDeskID() {
  const own = sessionStorage.getItem(REMEMBERED);
  // Without localhost or https there are no locks: then each tab has its own phone.
  if (!navigator.locks) return remember(own ?? newID());

  // After a reload, the old page may still hold the lock for a moment.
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
 * Reserves the phone until this tab is closed.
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
