import type { ReactNode } from 'react';
import { SCREEN_ID } from '@/constants/screens';
import type { QuoteTabFlag } from '@/services/quotes/quoteCalls';
import { QuoteDepth } from './depth/QuoteDepth';
import { QuoteFandO } from './derivatives/QuoteFandO';
import { QuoteFinancials } from './fundamentals/QuoteFinancials';
import { QuoteNews } from './fundamentals/QuoteNews';
import { ShareHoldings } from './fundamentals/shareholding/ShareHoldings';
import { QuoteOverview } from './overview/QuoteOverview';
import type { ShownQuote } from './shownQuote';

interface QuoteTab {
  key: string;
  label: string;
  /** Undefined for a tab that every quote has. */
  flag?: QuoteTabFlag;
  page: ReactNode;
}

/** The tabs that the server offers for this symbol. */
export function quoteTabs(quote: ShownQuote, jumpTo: (key: string) => void): QuoteTab[] {
  const { symbol, details } = quote;
  const offers = (flag: QuoteTabFlag) => details.applicableTabs[flag] === 'true';
  const showNews = offers('news') ? () => jumpTo(SCREEN_ID.QUOTE_NEWS) : undefined;
  const tabs: QuoteTab[] = [
    {
      key: SCREEN_ID.QUOTE_OVERVIEW,
      label: 'Overview',
      page: <QuoteOverview quote={quote} showNews={showNews} />,
    },
    { key: SCREEN_ID.QUOTE_DEPTH, label: 'Depth', flag: 'depth', page: <QuoteDepth symbol={symbol} /> },
    { key: SCREEN_ID.QUOTE_F_O, label: 'F&O', flag: 'fno', page: <QuoteFandO symbol={symbol} /> },
    { key: SCREEN_ID.QUOTE_NEWS, label: 'News', flag: 'news', page: <QuoteNews symbol={symbol} /> },
    {
      key: SCREEN_ID.QUOTE_FINANCIALS,
      label: 'Financials',
      flag: 'financials',
      page: <QuoteFinancials symbol={symbol} />,
    },
    {
      key: SCREEN_ID.QUOTE_SHAREHOLDINGS,
      label: 'Shareholding Pattern',
      flag: 'shPattern',
      page: <ShareHoldings symbol={symbol} />,
    },
  ];
  return tabs.filter(({ flag }) => !flag || offers(flag));
}
