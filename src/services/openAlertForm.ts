import { SCREEN_ID } from '@/constants/screens';
import { removeStreamingDataLevel1, type SymbolRecord } from '@/utils/symbols';
import { goTo } from './navigation';

/** Opens the form for a new price alert. After saving, it returns to the screen from which it was opened. */
export function openAlertForm(symbol: SymbolRecord): void {
  goTo(SCREEN_ID.ALERT, { symbol: removeStreamingDataLevel1(symbol) });
}
