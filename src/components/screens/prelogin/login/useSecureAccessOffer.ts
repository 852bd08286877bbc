import { useSheet } from '@/components/common/sheet/useSheet';
import { completeLogin } from '@/services/session/completeLogin';
import type { AdvanceLoginDetails } from '@/services/session/sessionCalls';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { SecureAccessOffer } from './SecureAccessOffer';

/** Ends a password login in the alternate root, where nobody has to enrol the device lock. */
export function useSecureAccessOffer() {
  const { openPopUp } = useSheet();
  return async ({ isRegistered }: AdvanceLoginDetails): Promise<void> => {
    const user = await currentUser();
    if (isRegistered === 'true' || user?.DONT_SHOW_POPUP) completeLogin();
    else openPopUp(SecureAccessOffer, {}, { dismissable: false });
  };
}
