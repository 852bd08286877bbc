import { clearCookies } from '@/platform/cookies';
import { currentUser } from '@/services/userPreferences/userPreferences';

/** Whose password was sent last, and so whose session the cookies may hold. */
let owner: string | undefined;

/** Before a client's password is sent: neither calls nor web pages may carry the cookies of another client. */
export async function clearOthersCookies(loginID = ''): Promise<void> {
  owner ??= (await currentUser())?.LOGINID;
  if (loginID.toUpperCase() !== owner?.toUpperCase()) clearCookies();
  owner = loginID;
}
