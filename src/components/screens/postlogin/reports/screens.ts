import type { ScreenTable } from '@/constants/routes';

export const REPORT_SCREENS: ScreenTable = {};
