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

/** What the phone says of its lock, or of a prompt. Every call answers; a failure never counts as secured. */
export type BiometricResult = (typeof FINGERPRINT_MSG)[keyof typeof FINGERPRINT_MSG];

/** Whether the phone has a device lock, without asking anything of the person. */
export async function deviceLockStatus(): Promise<BiometricResult> {
  const level = await getEnrolledLevelAsync().catch(() => SecurityLevel.NONE);
  return level === SecurityLevel.NONE
    ? FINGERPRINT_MSG.NOT_SECURED
    : FINGERPRINT_MSG.READY_FOR_FINGERPRINT_LISTENER;
}

/** Asks the person to prove who they are; with `offerMpin` they may choose the app's own PIN instead (iOS). */
export async function showBiometricPrompt({ offerMpin = false } = {}): Promise<BiometricResult> {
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

/** The open prompt ends as cancelled. */
export function closeBiometricPrompt(): void {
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
