import { ENVIRONMENT } from '@/constants/environment';
import { FINGERPRINT_MSG } from '@/constants/messages';
import type { BiometricResult } from './biometric';
import { addButton, openPhoneDialog } from './phoneDialog.web';
import { phoneOS } from './phoneOS';
import { isSwitchedOn, openPhoneSettings } from './phoneSettings.web';

/** The sandbox's phone has a simulated device lock; any other browser has none. */
const isLocked = () => ENVIRONMENT.SANDBOX && isSwitchedOn('Device lock');

let closePrompt: (() => void) | undefined;

export async function deviceLockStatus(): Promise<BiometricResult> {
  return isLocked() ? FINGERPRINT_MSG.READY_FOR_FINGERPRINT_LISTENER : FINGERPRINT_MSG.NOT_SECURED;
}

export async function showBiometricPrompt({ offerMpin = false } = {}): Promise<BiometricResult> {
  if (!isLocked()) return FINGERPRINT_MSG.NOT_SECURED;
  if (closePrompt) return FINGERPRINT_MSG.FINGERPRINT_CANCELLED;

  return new Promise((resolve) => {
    let result: BiometricResult = FINGERPRINT_MSG.FINGERPRINT_CANCELLED;
    const meaning = 'This stands for the lock of your phone: a fingerprint, a face or a code.';
    const dialog = openPhoneDialog("Confirm it's you", meaning, () => {
      closePrompt = undefined;
      resolve(result);
    });
    closePrompt = () => dialog.close();
    const answer = (label: string, answered: BiometricResult) =>
      addButton(dialog, label, () => {
        result = answered;
        dialog.close();
      });
    answer('Accept', FINGERPRINT_MSG.FINGERPRINT_SUCCESS).className = 'main';
    answer('Cancel', FINGERPRINT_MSG.FINGERPRINT_CANCELLED);
    answer('Lock out', FINGERPRINT_MSG.FINGERPRINT_TOO_MANY_ATTEMPTS_1);
    if (offerMpin && phoneOS === 'ios') answer('Use MPIN', FINGERPRINT_MSG.MPIN);
  });
}

export function closeBiometricPrompt(): void {
  closePrompt?.();
}

export async function biometricType(): Promise<string> {
  return ENVIRONMENT.SANDBOX && phoneOS === 'ios' ? FINGERPRINT_MSG.BIOMETRIC_FACE_ID : '';
}

export async function openSettings(): Promise<void> {
  if (ENVIRONMENT.SANDBOX) openPhoneSettings();
}
