import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { SetAlertScreen } from './form/SetAlert';
import { ActiveAlertScreen } from './list/ActiveAlert';
import { SearchAlertScreen } from './SearchAlert';

export const ALERT_SCREENS = {
  [SCREEN_ID.ALERT_BASE]: () => ActiveAlertScreen,
  [SCREEN_ID.SEARCH_ALERT]: () => SearchAlertScreen,
  [SCREEN_ID.ALERT]: () => SetAlertScreen,
} satisfies ScreenTable;
