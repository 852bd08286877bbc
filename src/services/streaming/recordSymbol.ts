import { symbolKey } from '@/utils/symbols';

/** What is remembered of a symbol between its records. */
interface RecordSymbol {
  readonly key: string;
  /** Prices are sent as integers, to be divided by this. A record may leave it out. */
  divisor: number | undefined;
}

const bySegment = new Map<number, Map<number, RecordSymbol>>();
/** Far more symbols than a client looks at in a day. */
const MOST_SYMBOLS = 20_000;
let made = 0;

/** The symbol of a record. Cached, because records arrive by the thousand. */
export function recordSymbol(segment: number | undefined, token: number | undefined): RecordSymbol {
  if (segment === undefined || token === undefined) return { key: '', divisor: undefined };
  if (made >= MOST_SYMBOLS) {
    bySegment.clear();
    made = 0;
  }
  let symbols = bySegment.get(segment);
  if (!symbols) {
    symbols = new Map();
    bySegment.set(segment, symbols);
  }
  let symbol = symbols.get(token);
  if (!symbol) {
    symbol = { key: symbolKey({ mktSegId: String(segment), token: String(token) }), divisor: undefined };
    symbols.set(token, symbol);
    made++;
  }
  return symbol;
}
