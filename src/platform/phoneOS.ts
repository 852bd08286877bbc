import { Platform } from 'react-native';

export type PhoneOS = 'android' | 'ios';

export const phoneOS: PhoneOS = Platform.OS === 'ios' ? 'ios' : 'android';

/** The API level on Android, the system version on iOS. */
export const osVersion: string = String(Platform.Version);
