import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { ChangePasswordScreen } from './ChangePassword';
import { DrelmSecureScreen } from './DrelmSecure';
import { SettingsBaseScreen } from './SettingsBase';
import { HelpSupportScreen, IPOScreen, PledgeScreen, ProfileEditScreen } from './webLinks/webLinks';

export const SETTINGS_SCREENS = {
  [SCREEN_ID.SETTINGS_BASE]: () => SettingsBaseScreen,
  [SCREEN_ID.CHANGE_PASSWORD]: () => ChangePasswordScreen,
  [SCREEN_ID.DRELM_SECURE]: () => DrelmSecureScreen,
  [SCREEN_ID.IPO]: () => IPOScreen,
  [SCREEN_ID.PLEDGE]: () => PledgeScreen,
  [SCREEN_ID.HELP_SUPPORT_WEBPAGE]: () => HelpSupportScreen,
  [SCREEN_ID.PROFILE_EDIT]: () => ProfileEditScreen,
} satisfies ScreenTable;
