import type { ScreenTable } from '@/constants/routes';

export const ORDER_PAD_SCREENS: ScreenTable = {};
