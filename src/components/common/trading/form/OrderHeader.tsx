import { memo } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { LeaveButton } from '@/components/common/header/LeaveButton';
import { Icon, Picture } from '@/components/common/icons';
import { useKeyboardDetails } from '@/components/common/keyboard/useKeyboardDetails';
import { useLive } from '@/components/common/live/useLive';
import { usePriceTexts } from '@/components/common/live/usePriceTexts';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Caution } from '@/components/common/trading/Caution';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { CONSTANT_VALUES } from '@/constants/values';
import { goBack } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { inrFormat } from '@/utils/numbers';
import type { SymbolRecord } from '@/utils/symbols';

interface OrderHeaderProps {
  symbol: SymbolRecord;
  /** Two or more add a switch. */
  exchanges: readonly string[] | undefined;
  caution: string | undefined;
  onExchange: (exch: string) => void;
  onDepth: () => void;
}

/** The traded symbol and its current price. Ticks only render the price texts. */
export const OrderHeader = memo(function OrderHeader(props: OrderHeaderProps) {
  const { symbol, exchanges = [], caution, onExchange, onDepth } = props;
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const { keyboardOpen } = useKeyboardDetails();
  const { openPopUp } = useSheet();
  return (
    <View style={[styles.header, { paddingTop: top + 6 }]}>
      <View style={styles.row}>
        <LeaveButton onLeave={goBack} />
        <View style={styles.names}>
          <FittedText accessibilityRole="header" style={styles.symbol}>
            {symbol.symbol}
          </FittedText>
          {exchanges.length > 1 ? (
            <ExchangeSwitch exchanges={exchanges} chosen={symbol.exch} onChoose={onExchange} />
          ) : (
            <Text style={[styles.segment, styles.other, styles.chosen]}>{symbol.exch}</Text>
          )}
        </View>
        <LastPrice symbol={symbol} />
      </View>
      <View style={[styles.row, styles.details]}>
        <View style={styles.grown}>
          {symbol.symDetails2 && symbol.symDetails2 !== symbol.compName ? (
            <Text style={styles.small}>{symbol.symDetails2}</Text>
          ) : null}
          <UpdateTime symbol={symbol} />
        </View>
        <Change symbol={symbol} />
      </View>
      {!keyboardOpen && (
        <Touchable accessibilityLabel="Market depth" style={[styles.row, styles.offers]} onPress={onDepth}>
          <BestOffer symbol={symbol} side="BUY" />
          <BestOffer symbol={symbol} side="SELL" />
          <Icon name="DownArrow" size={20} color={styles.small.color} />
        </Touchable>
      )}
      {!keyboardOpen && caution !== undefined && (
        <Touchable
          hitSlop={4}
          style={[styles.row, styles.caution]}
          onPress={() => openPopUp(Caution, { cautionMsg: caution }, { label: 'Caution' })}
        >
          <Picture name="Caution_Small" size={16} />
          <Text style={styles.cautionText}>{CONSTANT_VALUES.CAUTION_TXT}</Text>
        </Touchable>
      )}
    </View>
  );
});

interface ExchangeSwitchProps {
  exchanges: readonly string[];
  chosen: string;
  onChoose: (exch: string) => void;
}

function ExchangeSwitch({ exchanges, chosen, onChoose }: ExchangeSwitchProps) {
  const styles = useStyles(sheet);
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel="Exchange" style={styles.row}>
      {exchanges.map((exch, rank) => (
        <Touchable
          key={exch}
          accessibilityRole="radio"
          accessibilityState={{ checked: exch === chosen }}
          style={styles.exchange}
          onPress={() => exch !== chosen && onChoose(exch)}
        >
          <View style={[styles.segment, rank > 0 && styles.separated]}>
            <Text style={[styles.other, exch === chosen && styles.chosen]}>{exch}</Text>
          </View>
        </Touchable>
      ))}
    </View>
  );
}

type Leaf = Pick<OrderHeaderProps, 'symbol'>;

function LastPrice({ symbol }: Leaf) {
  const styles = useStyles(sheet);
  const price = useLive(symbol, (live) => live.LAST_TRADE_PRICE ?? symbol.ltp);
  return <Text style={styles.price}>{inrFormat(price, Number(symbol.precision))}</Text>;
}

function Change({ symbol }: Leaf) {
  const { change = '0.00', changePercent = '0.00' } = usePriceTexts(symbol);
  const text = `${change}\u00a0(${changePercent}%)`;
  return <SignedText value={change} text={text} style={TYPE.caption} />;
}

function UpdateTime({ symbol }: Leaf) {
  const styles = useStyles(sheet);
  const time = useLive(symbol, (live) => live.LAST_UPDATE_TIME ?? symbol.lastUpdateTime);
  return <Text style={styles.small}>{time || '--.--'}</Text>;
}

function BestOffer({ symbol, side }: Leaf & { side: 'BUY' | 'SELL' }) {
  const styles = useStyles(sheet);
  const offer = useLive(symbol, (live) => {
    const price = inrFormat(live[`${side}_PRICE`], Number(symbol.precision));
    return `${price} (${live[`BEST_FIVE_${side}`]?.[0]?.QUANTITY ?? 0})`;
  });
  return (
    <View style={styles.grown}>
      <Text style={styles.small}>{side === 'BUY' ? CONSTANT_VALUES.BID_TXT : CONSTANT_VALUES.ASK_TXT}</Text>
      <Text style={styles.offer}>{offer}</Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  header: { paddingHorizontal: 20, paddingBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center' },
  names: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, marginRight: 8 },
  symbol: { ...TYPE.heading, flexShrink: 1, color: c.HEADER_TEXT },
  price: { ...TYPE.bodyStrong, color: c.LTP },
  exchange: { height: 44, justifyContent: 'center' },
  segment: { paddingHorizontal: 8 },
  separated: { borderLeftWidth: 1, borderColor: c.SEPERATOR_LINE },
  other: { ...TYPE.smallStrong, color: c.GREY },
  chosen: { color: c.HEADER_TEXT },
  details: { alignItems: 'flex-start', paddingLeft: 34 },
  grown: { flex: 1 },
  small: { ...TYPE.caption, color: c.GREY },
  offers: {
    marginTop: 12,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: 10,
    backgroundColor: c.LIGHTGREYBG,
  },
  offer: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  caution: { alignSelf: 'flex-start', height: 36, gap: 6 },
  cautionText: { ...TYPE.captionStrong, color: c.PENDING_YELLOW_TXT },
}));
