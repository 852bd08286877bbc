import type { ScreenTable } from '@/constants/routes';
import { SCREEN_ID } from '@/constants/screens';
import { BaseQuote } from './BaseQuote';

export const QUOTE_SCREENS: ScreenTable = {
  [SCREEN_ID.BASE_QUOTE]: () => BaseQuote,
};
