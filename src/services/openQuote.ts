import { SCREEN_ID } from '@/constants/screens';
import { removeStreamingDataLevel1, type SymbolRecord } from '@/utils/symbols';
import { goTo, replaceBy } from './navigation';

/** Only one quote is open at a time: if there is one, the client returns to it and it shows this symbol. */
export function openQuote(symbol: SymbolRecord, exch = symbol.exch): void {
  goTo(SCREEN_ID.BASE_QUOTE, { symbol: removeStreamingDataLevel1(symbol), exch });
}

/** Replaces the open quote by that of another contract, or by a fresh one of the same. */
export function replaceQuote(symbol: SymbolRecord): void {
  replaceBy(SCREEN_ID.BASE_QUOTE, { symbol: removeStreamingDataLevel1(symbol), exch: symbol.exch });
}
