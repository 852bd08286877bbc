import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ListStates } from '@/components/common/list/ListStates';
import { PricesHost } from '@/components/common/live/usePrices';
import { useSubscription } from '@/components/common/live/useStreaming';
import { LoadSubject, useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useCovered } from '@/components/common/screen/useCovered';
import { useScreen } from '@/components/common/screen/useScreen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import { needsMessage } from '@/services/api/loaded';
import { useParams } from '@/services/navigation';
import { about, getNseAndBase, listingOn } from '@/services/quotes/quoteCalls';
import type { SymbolRecord } from '@/utils/symbols';
import { CollapsingHeader, UnderHeader } from './collapsing';
import { QuoteBar } from './QuoteBar';
import { QuoteSymbolDetails } from './QuoteSymbolDetails';
import { quoteTabs } from './quoteTabs';
import { type ShownQuote, shownQuote } from './shownQuote';

interface Opened {
  symbol: SymbolRecord;
  exch: string;
}

export const BaseQuote = screen(function Quote() {
  const { symbol, exch } = useParams<'Base Quote'>();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { marginTop: top }]}>
      {/** The key gives another symbol's quote a fresh state. */}
      <PricesHost key={`${symbol.symbolToken} ${exch}`}>
        <QuoteOf symbol={symbol} exch={exch} />
      </PricesHost>
    </View>
  );
});

function QuoteOf({ symbol, exch }: Opened) {
  const { showToastMessage, onFailureResp } = useScreen();
  const [opening, setOpening] = useState(0);
  const details = useServerData({
    query: opening,
    reloadOn: [],
    cancelOnBlur: false,
    emptyInfoIDs: [],
    load: async ({ ask }) => {
      const reply = await ask(getNseAndBase, about(symbol));
      return shownQuote(reply, listingOn(reply, exch), symbol);
    },
    onFailure: (failure) => {
      if (failure.infoID === ERROR_INFOID.NO_DATA)
        showToastMessage('No data available', TOAST_MSG_MODES.ERROR);
      else if (needsMessage(failure, 'failed')) onFailureResp(failure);
    },
  });

  const [switchedTo, setSwitchedTo] = useState<ShownQuote>();
  const [tab, setTab] = useState<string>();
  // On return, the quote starts with the overview, on the exchange on which it was opened.
  const covered = useCovered(() => {
    if (switchedTo && switchedTo.listing.exch !== details.data?.listing.exch) setOpening(opening + 1);
    setSwitchedTo(undefined);
    setTab(undefined);
  });
  const quote = switchedTo ?? details.data;

  if (quote && !covered)
    return <LoadedQuote quote={quote} tab={tab} onTab={setTab} onSwitch={setSwitchedTo} />;
  return (
    <>
      <QuoteSymbolDetails symbol={symbol} quote={quote} />
      {!covered && <ListStates list={details} empty={null} />}
    </>
  );
}

interface LoadedQuoteProps {
  quote: ShownQuote;
  tab: string | undefined;
  onTab: (tab: string) => void;
  onSwitch: (quote: ShownQuote) => void;
}

function LoadedQuote({ quote, tab, onTab, onSwitch }: LoadedQuoteProps) {
  useSubscription([quote.symbol], 'depth');
  const changeExchange = (exch: string) =>
    onSwitch(shownQuote(quote.details, listingOn(quote.details, exch)));
  return (
    <LoadSubject value={quote.symbol.symbolToken}>
      <UnderHeader>
        <TopTabs
          tabs={quoteTabs(quote, onTab)}
          chosen={tab}
          onChoose={onTab}
          frameRow={(row) => (
            <CollapsingHeader>
              <QuoteSymbolDetails symbol={quote.symbol} quote={quote} onExchange={changeExchange} />
              {row}
            </CollapsingHeader>
          )}
        />
      </UnderHeader>
      <QuoteBar quote={quote} />
    </LoadSubject>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
