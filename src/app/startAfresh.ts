import { dropSession } from '@/services/session/exitLogout';
import { closeLogin } from '@/services/session/logOff';

/** Every start begins at the splash. Android may have kept a closed app in memory, with whatever was open. */
export function startAfresh(): void {
  dropSession();
  closeLogin();
}
