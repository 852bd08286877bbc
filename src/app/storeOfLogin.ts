import { rootStore } from '@/store/rootStore';

/**
 * The store as it was until the present client's login ended. After that its screens still slide away, and what they
 * read from this is neither cleared nor another client's.
 */
export function storeOfLogin(): typeof rootStore {
  let state = rootStore.getState();
  const { loginID } = state.loginStore;
  return {
    ...rootStore,
    getState() {
      const latest = rootStore.getState();
      if (latest.loginStore.loginID === loginID) state = latest;
      return state;
    },
  };
}
