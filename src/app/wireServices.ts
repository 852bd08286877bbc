import { setExpiryHandler } from '@/services/api/sessionExpiry';
import { invalidSession } from '@/services/session/invalidSession';
import { followAppState } from '@/services/streaming/followAppState';
import { streamingManager } from '@/services/streaming/manager';
import { feedCredentials } from '@/services/userPreferences/userPreferences';

/** Hands the services to each other that must not import one another. Runs once, before the first frame. */
export function wireServices(): void {
  setExpiryHandler((infoID) => void invalidSession(infoID));
  streamingManager.setLogonSource(feedCredentials);
  followAppState();
}
