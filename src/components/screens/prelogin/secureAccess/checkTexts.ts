import type { BiometricWord } from '@/components/common/secureAccess/biometricWord';
import type { CheckState } from './useRecognition';

interface CheckTexts {
  heading: string;
  text: string;
}

/** `enabled` is set if the client turns biometric login on or off. */
export function checkTexts(state: CheckState, sensor: BiometricWord, enabled?: boolean): CheckTexts {
  switch (state) {
    case 'waiting':
      return {
        heading: `Scan Your ${sensor}`,
        text: 'Lift and rest your finger on the scanner repeatedly',
      };
    case 'failed':
      return {
        heading: 'Unsuccessful',
        text: 'Please try again to continue',
      };
    case 'done':
      return {
        heading: 'Complete',
        text:
          enabled === undefined
            ? 'Fingerprint is ready. You can use this print to login further'
            : `Fingerprint is ${enabled ? 'Enabled' : 'Disabled'}`,
      };
  }
}
