import type { ComponentType } from 'react';
import { ChangePasswordScreen } from '@/components/screens/postlogin/settings/ChangePassword';
import { DrelmSecureScreen } from '@/components/screens/postlogin/settings/DrelmSecure';
import { SettingsBaseScreen } from '@/components/screens/postlogin/settings/SettingsBase';
import {
  HelpSupportScreen,
  IPOScreen,
  PledgeScreen,
  ProfileEditScreen,
} from '@/components/screens/postlogin/settings/webLinks/webLinks';
import { CreateWatchlistScreen } from '@/components/screens/postlogin/watchlist/editing/CreateWatchlist';
import { EditWatchlistsScreen } from '@/components/screens/postlogin/watchlist/editing/EditWatchlists';
import { RearrangeSymbolsScreen } from '@/components/screens/postlogin/watchlist/editing/RearrangeSymbols';
import { WatchlistScreen } from '@/components/screens/postlogin/watchlist/WatchlistScreen';
import { DeviceAuthScreen } from '@/components/screens/prelogin/deviceAuth/DeviceAuthScreen';
import { LoginScreen } from '@/components/screens/prelogin/login/LoginScreen';
import { OtpAuthenticationScreen } from '@/components/screens/prelogin/otp/OtpAuthentication';
import { ForgotPasswordScreen } from '@/components/screens/prelogin/passwords/ForgotPassword';
import { ResetPasswordNewScreen } from '@/components/screens/prelogin/passwords/ResetPasswordNew';
import { ResetPasswordOldScreen } from '@/components/screens/prelogin/passwords/ResetPasswordOld';
import { TwoFactorAuthenticationScreen } from '@/components/screens/prelogin/secondFactor/TwoFactorAuthentication';
import { BiometricScreen } from '@/components/screens/prelogin/secureAccess/Biometric';
import { FPorMpinScreen } from '@/components/screens/prelogin/secureAccess/FPorMpin';
import { MpinScreen } from '@/components/screens/prelogin/secureAccess/Mpin';
import { SplashScreen } from '@/components/screens/prelogin/splash/SplashScreen';
import type { ScreenName } from '@/constants/routes';
import { SCREEN_ID } from '@/constants/screens';
import { Placeholder } from './Placeholder';

/** Which component each route shows. Routes of features still to come show a placeholder. */
const SCREENS: Partial<Record<ScreenName, ComponentType>> = {
  [SCREEN_ID.SPLASH]: SplashScreen,
  [SCREEN_ID.LOGIN]: LoginScreen,
  [SCREEN_ID.DEVICE_AUTH]: DeviceAuthScreen,
  [SCREEN_ID.TWO_FACTOR_AUTHENTICATION]: TwoFactorAuthenticationScreen,
  [SCREEN_ID.OTP_AUTH]: OtpAuthenticationScreen,
  [SCREEN_ID.FORGOT_PASSWORD]: ForgotPasswordScreen,
  [SCREEN_ID.RESET_PASSWORD_OLD]: ResetPasswordOldScreen,
  [SCREEN_ID.RESET_PASSWORD_NEW]: ResetPasswordNewScreen,
  [SCREEN_ID.FP_OR_MPIN]: FPorMpinScreen,
  [SCREEN_ID.FINGERPRINT_SCREEN]: BiometricScreen,
  [SCREEN_ID.FINGERPRINT_DRELM_SECURE]: BiometricScreen,
  [SCREEN_ID.LOGIN_VIA_F_OR_M]: BiometricScreen,
  [SCREEN_ID.MPIN]: MpinScreen,
  [SCREEN_ID.MPIN_SETTINGS]: MpinScreen,
  [SCREEN_ID.SETTINGS_BASE]: SettingsBaseScreen,
  [SCREEN_ID.CHANGE_PASSWORD]: ChangePasswordScreen,
  [SCREEN_ID.DRELM_SECURE]: DrelmSecureScreen,
  [SCREEN_ID.WATCHLIST]: WatchlistScreen,
  [SCREEN_ID.SYMBOL_ADD_DELETE]: RearrangeSymbolsScreen,
  [SCREEN_ID.CREATE_WATCHLIST]: CreateWatchlistScreen,
  [SCREEN_ID.DELETE_WATCHLIST]: EditWatchlistsScreen,
  [SCREEN_ID.IPO]: IPOScreen,
  [SCREEN_ID.PLEDGE]: PledgeScreen,
  [SCREEN_ID.HELP_SUPPORT_WEBPAGE]: HelpSupportScreen,
  [SCREEN_ID.PROFILE_EDIT]: ProfileEditScreen,
};

export const screenOf = (name: string): ComponentType => SCREENS[name as ScreenName] ?? Placeholder;
