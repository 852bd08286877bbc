import { clearCookies } from '@/platform/cookies';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { currentUser } from '@/services/userPreferences/userPreferences';

/** Whose cookies there are: of the client whose password was sent last, or else of the one who was logged in last. */
let owner: string | undefined;
onLoginEpoch(() => {
  owner = undefined;
});

/** Before a client's password is sent: neither calls nor web pages may carry the cookies of another client. */
export async function clearOthersCookies(loginID = ''): Promise<void> {
  owner ??= (await currentUser())?.LOGINID;
  if (loginID.toUpperCase() !== owner?.toUpperCase()) clearCookies();
  owner = loginID;
}
