import type { ScreenTable } from '@/constants/routes';

export const FUNDS_SCREENS: ScreenTable = {};
