import type { ScreenTable } from '@/constants/routes';

export const ALERT_SCREENS: ScreenTable = {};
