import { reloadAppAsync } from 'expo';
import { BackHandler, Platform } from 'react-native';

/** Closes the app. iOS leaves closing to the person, so there the app starts afresh instead. */
export function exitApp(): void {
  if (Platform.OS === 'ios') void reloadAppAsync();
  else BackHandler.exitApp();
}
