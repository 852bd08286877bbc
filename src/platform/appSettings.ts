import { Linking } from 'react-native';

/** The phone's own page of settings for this app, where notifications are allowed. */
export async function openAppSettings(): Promise<void> {
  await Linking.openSettings().catch(() => {});
}
