import { loginEpoch } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';

/**
 * The store as it was until the present login ended. After that its screens still slide away, and what they read from
 * this is neither cleared nor another client's.
 */
export function storeOfLogin(): typeof rootStore {
  const login = loginEpoch();
  let state = rootStore.getState();
  return {
    ...rootStore,
    getState() {
      if (login === loginEpoch()) state = rootStore.getState();
      return state;
    },
  };
}
