/*
 * Maps the IDs of the screens before login to functions that return their components. A component
 * is read only when its function is called, so the table itself can be built before all the
 * imported modules have finished loading, for example in an import cycle.
 */
import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { DeviceAuthScreen } from './deviceAuth/DeviceAuthScreen';
import { LoginScreen } from './login/LoginScreen';
import { OtpAuthenticationScreen } from './otp/OtpAuthentication';
import { ForgotPasswordScreen } from './passwords/ForgotPassword';
import { ResetPasswordNewScreen } from './passwords/ResetPasswordNew';
import { ResetPasswordOldScreen } from './passwords/ResetPasswordOld';
import { TwoFactorAuthenticationScreen } from './secondFactor/TwoFactorAuthentication';
import { BiometricScreen } from './secureAccess/Biometric';
import { FPorMpinScreen } from './secureAccess/FPorMpin';
import { MpinScreen } from './secureAccess/Mpin';
import { SplashScreen } from './splash/SplashScreen';

/**
 * `satisfies` checks the entries against `ScreenTable` but keeps the exact keys in the type, which
 * an annotation would widen.
 */
export const PRELOGIN_SCREENS = {
  [SCREEN_ID.SPLASH]: () => SplashScreen,
  [SCREEN_ID.LOGIN]: () => LoginScreen,
  [SCREEN_ID.DEVICE_AUTH]: () => DeviceAuthScreen,
  [SCREEN_ID.TWO_FACTOR_AUTHENTICATION]: () => TwoFactorAuthenticationScreen,
  [SCREEN_ID.OTP_AUTH]: () => OtpAuthenticationScreen,
  [SCREEN_ID.FORGOT_PASSWORD]: () => ForgotPasswordScreen,
  [SCREEN_ID.RESET_PASSWORD_OLD]: () => ResetPasswordOldScreen,
  [SCREEN_ID.RESET_PASSWORD_NEW]: () => ResetPasswordNewScreen,
  [SCREEN_ID.FP_OR_MPIN]: () => FPorMpinScreen,
  // This and the next two IDs open the same component, so a change to `BiometricScreen` affects
  // three routes. `MpinScreen` serves two in the same way.
  [SCREEN_ID.FINGERPRINT_SCREEN]: () => BiometricScreen,
  [SCREEN_ID.FINGERPRINT_DRELM_SECURE]: () => BiometricScreen,
  [SCREEN_ID.LOGIN_VIA_F_OR_M]: () => BiometricScreen,
  [SCREEN_ID.MPIN]: () => MpinScreen,
  [SCREEN_ID.MPIN_SETTINGS]: () => MpinScreen,
} satisfies ScreenTable;
