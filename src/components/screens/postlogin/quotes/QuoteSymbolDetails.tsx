import { useState } from 'react';
import { Animated, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { LeaveButton } from '@/components/common/header/LeaveButton';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { useLive } from '@/components/common/live/useLive';
import { usePriceTexts } from '@/components/common/live/usePriceTexts';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { goBack } from '@/services/navigation';
import { isSet } from '@/utils/flags';
import { TYPE } from '@/utils/fonts';
import { widthPer } from '@/utils/sizes';
import type { SymbolRecord } from '@/utils/symbols';
import { HEADER, useCollapsing } from './collapsing';
import type { ShownQuote } from './shownQuote';

interface HeaderProps {
  symbol: SymbolRecord;
  /** Undefined until the details have loaded. */
  quote?: ShownQuote;
  onExchange?: (exch: string) => void;
}

const TITLE_HEIGHT = 26;
const PRICE_HEIGHT = 36;
const BESIDE_ARROW = 36;
/** The scale of name and price when the header is collapsed, where they share a row. */
const SHRUNK = 0.8;
/** The width of a scaled price with its change. If a long name leaves less, the price is shown below it. */
const PRICE_WIDTH = 165;
const HALF_A_LINE = 10;

/** The quote's header. When it collapses, name and price move up next to the back button. */
export function QuoteSymbolDetails({ symbol, quote, onExchange = () => {} }: HeaderProps) {
  const styles = useStyles(sheet);
  const [titleWidth, setTitleWidth] = useState(0);
  const exchanges = quote?.details.associateExch.slice(0, 2) ?? [];
  const inPlace = { transform: [{ translateY: useCollapsing(0, HEADER.collapsing) }] };
  const besideTitle = BESIDE_ARROW + SHRUNK * titleWidth + 10;
  const stacked = besideTitle + PRICE_WIDTH > widthPer(95);
  const apart = stacked ? HALF_A_LINE : 0;
  const title = useIntoTopRow(TITLE_HEIGHT / 2 + apart, BESIDE_ARROW);
  const price = useIntoTopRow(TITLE_HEIGHT + PRICE_HEIGHT / 2 - apart, stacked ? BESIDE_ARROW : besideTitle);
  const fading = { opacity: useCollapsing(1, -2) };
  // Also moved away, because an invisible toggle would still take taps on the top row.
  const vanishing = { opacity: useCollapsing(1, 0), transform: [{ scale: useCollapsing(1, 0) }] };

  return (
    <View style={styles.header}>
      <Animated.View style={[styles.topRow, inPlace]}>
        <LeaveButton onLeave={goBack} />
      </Animated.View>
      <Animated.View
        style={[styles.titleLine, title]}
        onLayout={({ nativeEvent }) => setTitleWidth(nativeEvent.layout.width)}
      >
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {symbol.symbol}
          {quote && exchanges.length < 2 && <Text style={styles.small}> {symbol.exch}</Text>}
        </Text>
      </Animated.View>
      <View style={styles.priceRow}>
        <Animated.View style={[styles.priceLine, price]}>
          <Price symbol={symbol} />
        </Animated.View>
        {exchanges.length === 2 && (
          <Animated.View style={vanishing}>
            <SegmentToggle
              label="Exchange"
              fill="strong"
              options={exchanges.map((key) => ({ key, label: key }))}
              chosen={quote?.listing.exch}
              onChoose={onExchange}
            />
          </Animated.View>
        )}
      </View>
      <Animated.View style={fading}>
        <SecondLine symbol={symbol} isCompany={isSet(quote?.listing.showPeerComp)} />
      </Animated.View>
    </View>
  );
}

/** Moves a line into the top row while the header collapses. `below` is the distance of their centres. */
function useIntoTopRow(below: number, right: number) {
  return {
    transformOrigin: 'left center',
    transform: [
      { translateX: useCollapsing(0, right) },
      { translateY: useCollapsing(0, HEADER.collapsing - below - HEADER.frozen / 2) },
      { scale: useCollapsing(1, SHRUNK) },
    ],
  };
}

function Price({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { ltp = '0.00', change = '0.00', changePercent = '0.00' } = usePriceTexts(symbol);
  return (
    <FittedText style={styles.price}>
      {ltp}
      <SignedText value={change} text={`  ${change} (${changePercent}%)`} style={TYPE.small} />
    </FittedText>
  );
}

function SecondLine({ symbol, isCompany }: { symbol: SymbolRecord; isCompany: boolean }) {
  const styles = useStyles(sheet);
  const text = useLive(symbol, (live) => {
    const time = live.LAST_UPDATE_TIME ?? symbol.lastUpdateTime;
    if (isCompany) return time || '--';
    return symbol.symDetails2 === symbol.compName ? time : symbol.symDetails2;
  });
  return (
    <Text numberOfLines={1} style={styles.small}>
      {text}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  header: { height: HEADER.frozen + HEADER.collapsing, width: '90%', alignSelf: 'center' },
  topRow: { height: HEADER.frozen, alignSelf: 'flex-start', justifyContent: 'center', zIndex: 1 },
  titleLine: { height: TITLE_HEIGHT, maxWidth: '100%', alignSelf: 'flex-start', justifyContent: 'center' },
  title: { ...TYPE.heading, color: c.HEADER_TEXT },
  // Higher than the room that it takes: in a box lower than its line, phones shrink a fitted text to 4 points.
  priceRow: {
    height: PRICE_HEIGHT + 24,
    marginVertical: -12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  priceLine: { flex: 1, pointerEvents: 'none' },
  price: { ...TYPE.figure, color: c.HEADER_TEXT },
  small: { ...TYPE.caption, color: c.SUB_TEXT },
}));
