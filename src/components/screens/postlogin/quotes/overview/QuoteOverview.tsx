import { View } from 'react-native';
import { OutdatedLine } from '@/components/common/list/OutdatedLine';
import { useServerData } from '@/components/common/load/useServerData';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { AFTER_ABSENCE } from '@/services/api/Visits';
import { about } from '@/services/quotes/quoteCalls';
import { priceStamp } from '@/services/streaming/liveFields';
import { QuotePage } from '../collapsing';
import { getFandORequest } from '../quoteCalls';
import { quietly } from '../Section';
import type { ShownQuote } from '../shownQuote';
import { CompanySections } from './CompanySections';
import { BidAndAsk, DayPrices, Spot } from './liveFigures';
import { OverviewChart } from './OverviewChart';
import { contractRows, sectionsOf } from './overviewRules';
import { RangeBar } from './RangeBar';

interface OverviewProps {
  quote: ShownQuote;
  /** Undefined if the quote has no such tab. */
  showNews: (() => void) | undefined;
}

export function QuoteOverview({ quote, showNews }: OverviewProps) {
  const styles = useStyles(sheet);
  const { symbol, details } = quote;
  const has = sectionsOf(details);
  const figures = useServerData({
    paused: !has.isContract,
    // The figures of this moment, such as the open interest, stand beside live prices.
    reloadOn: AFTER_ABSENCE,
    load: async ({ ask }) => {
      const stamp = priceStamp();
      const reply = await ask(getFandORequest, about(symbol));
      return { ...reply, spotInfo: reply.spotInfo && stamp(reply.spotInfo) };
    },
    onFailure: quietly,
  });
  const contract = figures.data;
  return (
    <QuotePage>
      <OverviewChart quote={quote} />
      <View style={styles.figures}>
        {has.spot && <Spot symbol={symbol} spot={contract?.spotInfo} premium={contract?.premium} />}
        {has.bidAndAsk && <BidAndAsk symbol={symbol} />}
        <DayPrices symbol={symbol} />
        {has.yearRange && (
          <RangeBar heading="52 weeks Low/ High" symbol={symbol} low="LIFE_TIME_LOW" high="LIFE_TIME_HIGH" />
        )}
        {has.circuit && (
          <RangeBar heading="Lower/Upper Circuit" symbol={symbol} low="LOWER_CIRCUIT" high="UPPER_CIRCUIT" />
        )}
        {has.derivative &&
          contractRows(details, contract ?? {}, contract && symbol.dispLotSize).map((cells) => (
            <ValueGrid key={cells[0]?.label} columns={cells.length} spread={false} cells={cells} />
          ))}
        {has.derivative && <OutdatedLine list={figures} />}
      </View>
      <CompanySections symbol={symbol} has={has} showNews={showNews} />
    </QuotePage>
  );
}

const sheet = themedStyles((c) => ({
  figures: {
    gap: 20,
    paddingVertical: 20,
    paddingHorizontal: '5%',
    borderTopWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
}));
