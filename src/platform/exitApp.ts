import { reloadAppAsync } from 'expo';
import { BackHandler, Platform } from 'react-native';

/** Closes the app. On iOS an app can't close itself, so it restarts instead. */
export function exitApp(): void {
  if (Platform.OS === 'ios') void reloadAppAsync();
  else BackHandler.exitApp();
}
