import { URL_PATHS } from '@/constants/urlPaths';
import { type FlagText, serverCall } from '@/services/api/serverCall';
import type { Flag } from '@/utils/flags';
import type { OrderAction } from '@/utils/orders';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';

export interface AboutSymbol {
  symObj: SymbolRecord;
}

/** The symbol as every call about it names it. */
export const about = (symbol: SymbolRecord): AboutSymbol => ({ symObj: rmvStreamingFields(symbol) });

/** A symbol on one of its exchanges. */
export interface QuoteListing {
  symObj: SymbolRecord;
  /** Means something to the chart page alone. */
  chartReqObj: object;
  orderAction?: OrderAction[];
  showPeerComp?: Flag;
  GTD?: Flag;
  SIP?: Flag;
}

export type QuoteTabFlag = 'depth' | 'fno' | 'news' | 'financials' | 'shPattern';
type SectionFlag = 'showDetailQuote' | 'events' | 'keyStats' | 'stockAlert' | 'showOnlyOHLC';

export interface QuoteDetails {
  associateExch: string[];
  exchProps: Record<string, QuoteListing>;
  isFNO: FlagText;
  isCommodity: FlagText;
  isCurrency: FlagText;
  isEquity: FlagText;
  chartIQURL: string;
  applicableTabs: Partial<Record<QuoteTabFlag | SectionFlag, FlagText>>;
}

export const getNseAndBase = serverCall<AboutSymbol, QuoteDetails>(URL_PATHS.GET_QUOTE_SYMBOLS, {
  needs: { associateExch: 'list', exchProps: {}, applicableTabs: {} },
});

/** The listing on this exchange, or else on the symbol's first. A reply with neither is of no use. */
export function listingOn(
  { exchProps, associateExch }: QuoteDetails,
  wanted: string,
): QuoteListing & { exch: string } {
  for (const exch of [wanted, ...associateExch]) {
    const listing = exchProps[exch];
    if (listing?.symObj?.streamInfo) return { ...listing, exch };
  }
  throw new Error('The quote details name no exchange');
}
