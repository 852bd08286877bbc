import type { QuoteDetails, QuoteListing } from '@/services/quotes/quoteCalls';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';

/** A symbol on the exchange that the quote shows. */
export interface ShownQuote {
  details: QuoteDetails;
  listing: QuoteListing & { exch: string };
  symbol: SymbolRecord;
}

/** Adds the prices of the symbol with which the quote was `opened`, unless that is on another exchange. */
export function shownQuote(
  details: QuoteDetails,
  listing: ShownQuote['listing'],
  opened?: SymbolRecord,
): ShownQuote {
  const { symObj } = listing;
  const lent = opened && (opened.symbolToken === symObj.symbolToken ? opened : rmvStreamingFields(opened));
  return {
    details,
    listing,
    symbol: { ...lent, ...symObj, mappingSymbolUniqDesc: symObj.mappingSymbolUniqDesc },
  };
}
