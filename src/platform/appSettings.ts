import { Linking } from 'react-native';

/** Opens the phone's settings for this app, where notifications can be allowed. */
export async function openAppSettings(): Promise<void> {
  await Linking.openSettings().catch(() => {});
}
