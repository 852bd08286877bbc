import { ENVIRONMENT } from '@/constants/environment';
import { openPhoneSettings } from './phoneSettings.web';

export async function openAppSettings(): Promise<void> {
  if (ENVIRONMENT.SANDBOX) openPhoneSettings();
}
