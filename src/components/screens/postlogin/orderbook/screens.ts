import type { ScreenTable } from '@/constants/routes';

export const ORDER_BOOK_SCREENS: ScreenTable = {};
