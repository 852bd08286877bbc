import { Linking } from 'react-native';
import { webPageUrl } from './pageUrl';

const STORE_ADDRESS = /^(market|itms-apps):/i;

/** Opens a page in the phone's browser. False when the text is no web address or nothing could open it. */
export function openAddress(address: string): Promise<boolean> {
  return open(webPageUrl(address));
}

/** The same for an app's page, whose address may also be one of the phone's store. */
export function openStorePage(address: string): Promise<boolean> {
  return open(STORE_ADDRESS.test(address.trim()) ? address.trim() : webPageUrl(address));
}

async function open(url: string | undefined): Promise<boolean> {
  if (url === undefined) return false;
  return Linking.openURL(url).then(
    () => true,
    () => false,
  );
}
