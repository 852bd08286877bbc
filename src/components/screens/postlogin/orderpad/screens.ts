import { EdisWebScreen } from '@/components/common/trading/edis/EdisWebScreen';
import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { OrderPadScreen } from './OrderPad';

export const ORDER_PAD_SCREENS = {
  [SCREEN_ID.ORDERPAD]: () => OrderPadScreen,
  [SCREEN_ID.EDIS_WEB]: () => EdisWebScreen,
} satisfies ScreenTable;
