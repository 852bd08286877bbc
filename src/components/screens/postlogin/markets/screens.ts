import type { ScreenTable } from '@/constants/routes';

export const MARKET_SCREENS: ScreenTable = {};
