import { SCREEN_ID } from '@/constants/screens';
import { removeStreamingDataLevel1, type SymbolRecord } from '@/utils/symbols';
import { goTo } from './navigation';

/** Starts a new price alert. Once it is saved the form comes back and confirms it on the screen that opened it. */
export function openAlertForm(symbol: SymbolRecord): void {
  goTo(SCREEN_ID.ALERT, { symbol: removeStreamingDataLevel1(symbol) });
}
