import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  getEnrolledLevelAsync,
  type LocalAuthenticationError,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { Linking, Platform } from 'react-native';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { currentAppState, onAppStateChange } from './appState';

/** The state of the phone's lock, or the result of a prompt. */
export type BiometricResult = (typeof FINGERPRINT_MSG)[keyof typeof FINGERPRINT_MSG];

/** Whether the phone has a device lock. Shows no prompt. */
export async function deviceLockStatus(): Promise<BiometricResult> {
  const level = await getEnrolledLevelAsync().catch(() => SecurityLevel.NONE);
  return level === SecurityLevel.NONE
    ? FINGERPRINT_MSG.NOT_SECURED
    : FINGERPRINT_MSG.READY_FOR_FINGERPRINT_LISTENER;
}

/** Identifies the newest prompt. */
let wanted: object | undefined;

/**
 * Shows the biometric prompt. With `offerMpin`, iOS also offers the app's own PIN. If the app is in the background,
 * this waits: Android would drop the prompt without a result, and refuse all later ones.
 */
export async function showBiometricPrompt({ offerMpin = false } = {}): Promise<BiometricResult> {
  const prompt = {};
  wanted = prompt;
  await untilActive();
  if (wanted !== prompt) return FINGERPRINT_MSG.FINGERPRINT_CANCELLED;
  const mpin = offerMpin && Platform.OS === 'ios';
  try {
    const result = await authenticateAsync({
      promptMessage: "Confirm it's you",
      ...(mpin && { disableDeviceFallback: true, fallbackLabel: 'Use MPIN' }),
    });
    return result.success ? FINGERPRINT_MSG.FINGERPRINT_SUCCESS : resultOf(result.error);
  } catch {
    return FINGERPRINT_MSG.FINGERPRINT_FAILED;
  }
}

/** Cancels the open prompt, and one that waits until the app is active. */
export function closeBiometricPrompt(): void {
  wanted = undefined;
  if (Platform.OS === 'android') cancelAuthenticate().catch(() => {});
}

/** The sensor's name on iOS; empty elsewhere. */
export async function biometricType(): Promise<string> {
  if (Platform.OS !== 'ios') return '';
  const types = await supportedAuthenticationTypesAsync().catch((): AuthenticationType[] => []);
  if (types.includes(AuthenticationType.FACIAL_RECOGNITION)) return FINGERPRINT_MSG.BIOMETRIC_FACE_ID;
  return types.includes(AuthenticationType.FINGERPRINT) ? FINGERPRINT_MSG.BIOMETRIC_TOUCH_ID : '';
}

/** Where the person can set a device lock. */
export async function openSettings(): Promise<void> {
  try {
    if (Platform.OS === 'android') await startActivityAsync(ActivityAction.SECURITY_SETTINGS);
    else await Linking.openSettings();
  } catch {
    await Linking.openSettings().catch(() => {});
  }
}

/** Resolves as soon as the app is active. */
function untilActive(): Promise<void> {
  return new Promise((resolve) => {
    if (currentAppState() === 'active') return resolve();
    const forget = onAppStateChange((state) => {
      if (state !== 'active') return;
      forget();
      resolve();
    });
  });
}

function resultOf(error: LocalAuthenticationError): BiometricResult {
  switch (error) {
    case 'user_cancel':
    case 'app_cancel':
    case 'system_cancel':
      return FINGERPRINT_MSG.FINGERPRINT_CANCELLED;
    case 'user_fallback':
      return FINGERPRINT_MSG.MPIN;
    case 'lockout':
      return FINGERPRINT_MSG.FINGERPRINT_TOO_MANY_ATTEMPTS_1;
    case 'not_enrolled':
    case 'passcode_not_set':
      return FINGERPRINT_MSG.NOT_SECURED;
    case 'not_available':
      return FINGERPRINT_MSG.BIOMETRIC_PERMISSION_DENIED;
    default:
      return FINGERPRINT_MSG.FINGERPRINT_FAILED;
  }
}
