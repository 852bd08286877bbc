import { osVersion, phoneOS } from '@/platform/phoneOS';
import type { DeviceRecord } from './sessionCalls';

/** Sent to the server and shown under the login form. A test compares it with package.json. */
export const APP_VERSION = '1.0.38';

/** By API level. The server expects these names, although 13 to 19 have that of the next level and 20 has none. */
const ANDROID_NAMES: Readonly<Record<string, string>> = {
  1: 'Base',
  2: 'Base_1_1',
  3: 'Cupcake',
  4: 'Donut',
  5: 'Eclair',
  6: 'Eclair_0_1',
  7: 'Eclair_MR1',
  8: 'Froyo',
  9: 'Gingerbread',
  10: 'Gingerbread_MR1',
  11: 'HoneyComb',
  12: 'HoneyComb_MR1',
  13: 'Ice_Cream_Sandwich',
  14: 'Ice_Cream_Sandwich_MR1',
  15: 'Jellybean',
  16: 'Jellybean_MR1',
  17: 'Jellybean_MR2',
  18: 'KitKat',
  19: 'KitKat_Watch',
  21: 'Lollipop',
  22: 'Lollipop_MR1',
  23: 'Marshmallow',
  24: 'Nougat',
  25: 'Nougat_MR1',
  26: 'Oreo',
  27: 'Oreo_MR1',
  28: 'Pie',
  29: 'Q',
  30: 'R',
  31: 'S',
  32: 'S_V2',
  33: 'TIRAMISU',
};

export function deviceRecord(os = phoneOS, version = osVersion): DeviceRecord {
  const isAndroid = os === 'android';
  return {
    software: {
      osType: (isAndroid && ANDROID_NAMES[version]) || '',
      osVendor: isAndroid ? 'Google' : 'Apple',
      osName: os,
      osVersion: version,
    },
    network: { imsi: '', gps: '', wlan: '', cellular: '' },
    hardware: { keyboard: '', screen: '', model: '', imei: '', display: '', vendor: '', deviceType: '' },
    app: {
      version: APP_VERSION,
      name: 'drelm',
      channel: isAndroid ? 'androidmarket' : 'appstore',
      build: 'hybrid-phone',
    },
  };
}

/**
 * Requests an app ID, or updates the phone's data. The JSON text is stored, and the app registers again when it
 * differs: so the order of the members must never change.
 */
export function registrationRequest(appID = '0'): { data: DeviceRecord; appID: string } {
  return { data: deviceRecord(), appID };
}
