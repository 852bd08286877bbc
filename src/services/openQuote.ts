import { SCREEN_ID } from '@/constants/screens';
import { removeStreamingDataLevel1, type SymbolRecord } from '@/utils/symbols';
import { goTo, replaceBy } from './navigation';

/** There is one quote at a time: one that is open already comes back to the top and shows this symbol instead. */
export function openQuote(symbol: SymbolRecord, exch = symbol.exch): void {
  goTo(SCREEN_ID.BASE_QUOTE, { symbol: removeStreamingDataLevel1(symbol), exch });
}

/** From one quote to that of another contract, or to its own from the start. */
export function replaceQuote(symbol: SymbolRecord): void {
  replaceBy(SCREEN_ID.BASE_QUOTE, { symbol: removeStreamingDataLevel1(symbol), exch: symbol.exch });
}
