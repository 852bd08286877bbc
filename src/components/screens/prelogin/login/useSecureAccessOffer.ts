/*
 * Picks what follows the login details: creating a new MPIN, completing the login, or an offer in
 * a sheet that can't be dismissed.
 */
import { useSheet } from '@/components/common/sheet/useSheet';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import type { AdvanceLoginDetails } from '@/services/session/sessionCalls';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { useAppSelector } from '@/store/rootStore';
import { SecureAccessOffer } from './SecureAccessOffer';

/** The last step of a password login in the alternate root, where a device lock isn't required. */
export function useSecureAccessOffer() {
  const { openPopUp } = useSheet();
  const forgotMpin = useAppSelector((state) => state.secureLoginStore.forgotMpin);
  return async ({ isRegistered }: AdvanceLoginDetails): Promise<void> => {
    const user = await currentUser();
    // A forgotten MPIN comes first, so even a registered client creates a new one. `isRegistered`
    // is text, so only 'true' counts as registered.
    if (forgotMpin) goTo(SCREEN_ID.MPIN, { type: 'CREATE', loginStatus: true });
    else if (isRegistered === 'true' || user?.DONT_SHOW_POPUP) completeLogin();
    else openPopUp(SecureAccessOffer, {}, { label: 'Secure access', dismissable: false });
  };
}
