import { liveFields } from '@/services/streaming/liveFields';
import type { SymbolRecord } from '@/utils/symbols';

/** The symbol with the prices that its row shows by now. */
export function withPrice(symbol: SymbolRecord): SymbolRecord {
  return { ...symbol, ...liveFields(symbol) };
}
