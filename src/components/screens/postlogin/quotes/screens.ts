import type { ScreenTable } from '@/constants/routes';

export const QUOTE_SCREENS: ScreenTable = {};
