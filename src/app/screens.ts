import type { ComponentType } from 'react';
import { DeviceAuthScreen } from '@/components/screens/prelogin/deviceAuth/DeviceAuthScreen';
import { LoginScreen } from '@/components/screens/prelogin/login/LoginScreen';
import { SplashScreen } from '@/components/screens/prelogin/splash/SplashScreen';
import type { ScreenName } from '@/constants/routes';
import { SCREEN_ID } from '@/constants/screens';
import { Placeholder } from './Placeholder';

/** Which component each route shows. Routes of features still to come show a placeholder. */
const SCREENS: Partial<Record<ScreenName, ComponentType>> = {
  [SCREEN_ID.SPLASH]: SplashScreen,
  [SCREEN_ID.LOGIN]: LoginScreen,
  [SCREEN_ID.DEVICE_AUTH]: DeviceAuthScreen,
};

export const screenOf = (name: string): ComponentType => SCREENS[name as ScreenName] ?? Placeholder;
