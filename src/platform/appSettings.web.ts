import { ENVIRONMENT } from '@/constants/environment';
import { openPhoneSettings } from '@/platform/phoneSettings.web';

export async function openAppSettings(): Promise<void> {
  if (ENVIRONMENT.SANDBOX) openPhoneSettings();
}
