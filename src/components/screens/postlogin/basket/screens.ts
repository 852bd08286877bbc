import type { ScreenTable } from '@/constants/routes';

export const BASKET_SCREENS: ScreenTable = {};
