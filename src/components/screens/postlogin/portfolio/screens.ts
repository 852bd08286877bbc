import type { ScreenTable } from '@/constants/routes';

export const PORTFOLIO_SCREENS: ScreenTable = {};
