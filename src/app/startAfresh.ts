import { closeLogin } from '@/services/session/logOff';
import { rootStore } from '@/store/rootStore';
import { resetStackReducer } from '@/store/stackStore';

/** Every start begins at the splash. Android may have kept a closed app in memory, with whatever was open. */
export function startAfresh(): void {
  rootStore.dispatch(resetStackReducer());
  closeLogin();
}
