import type { QuoteDetails, QuoteListing } from '@/services/quotes/quoteCalls';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';

/** A symbol on the exchange that the quote shows. */
export interface ShownQuote {
  details: QuoteDetails;
  listing: QuoteListing & { exch: string };
  symbol: SymbolRecord;
}

/** The record that the quote was `opened` with lends its prices, unless they are another exchange's. */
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
