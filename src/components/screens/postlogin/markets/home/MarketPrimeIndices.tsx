import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { usePrices } from '@/components/common/live/usePrices';
import { usePriceTexts } from '@/components/common/live/usePriceTexts';
import { useSubscription } from '@/components/common/live/useStreaming';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { SignedText } from '@/components/common/values/SignedText';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import { moderateScale, widthPer } from '@/utils/sizes';
import type { SymbolRecord } from '@/utils/symbols';
import { UpdateTime } from '../UpdateTime';
import { type Card, indexID } from './cardOrder';
import { SeeAll } from './Section';

const CARDS = [0, 1] as const;

interface MarketPrimeIndicesProps {
  /** The two cards, then the strip. */
  symbols: readonly SymbolRecord[];
  date: string;
  onChange: (card: Card) => void;
  onSeeAll?: () => void;
}

export function MarketPrimeIndices({ symbols, date, onChange, onSeeAll }: MarketPrimeIndicesProps) {
  const styles = useStyles(sheet);
  useSubscription(symbols);
  return (
    <View role="group" accessibilityLabel="Indices" style={styles.indices}>
      <View style={styles.dateLine}>
        <UpdateTime symbols={symbols} date={date} />
        {onSeeAll && <SeeAll text="See All Indices" onPress={onSeeAll} />}
      </View>
      <View style={styles.cards}>
        {CARDS.map((card) => {
          const index = symbols[card];
          return (
            index && (
              <View key={card} style={styles.place}>
                <IndexCard index={index} large />
                <Touchable
                  accessibilityLabel={`Change ${index.symbol}`}
                  style={styles.dots}
                  onPress={() => onChange(card)}
                >
                  <Picture name="ThreeDots" size={18} />
                </Touchable>
              </View>
            )
          );
        })}
      </View>
      {symbols.length > CARDS.length && (
        <ScrollView horizontal contentContainerStyle={styles.strip}>
          {symbols.slice(CARDS.length).map((index) => (
            <IndexCard key={indexID(index)} index={index} />
          ))}
        </ScrollView>
      )}
    </View>
  );
}

function IndexCard({ index, large = false }: { index: SymbolRecord; large?: boolean }) {
  const styles = useStyles(sheet);
  const { withPrices } = usePrices();
  // It would be broken in the middle.
  const longWord = /\S{12,}/.exec(index.symbol)?.[0];
  return (
    <Touchable
      style={[styles.card, large ? styles.large : styles.small]}
      onPress={() => openQuote(withPrices(index))}
    >
      <Text style={large ? [styles.largeName, fitting(longWord, 11)] : styles.smallName}>{index.symbol}</Text>
      <IndexPrice symbol={index} large={large} />
    </Touchable>
  );
}

/** The only part of a card that a price renders again. */
function IndexPrice({ symbol, large }: { symbol: SymbolRecord; large: boolean }) {
  const styles = useStyles(sheet);
  const { ltp, change, changePercent } = usePriceTexts(symbol);
  return (
    <>
      <Text numberOfLines={1} style={large ? styles.largePrice : styles.smallPrice}>
        {ltp || '0.00'}
      </Text>
      <SignedText
        numberOfLines={1}
        value={change}
        text={`${change || '0.00'} (${changePercent || '0.00'}${large ? '' : ' '}%)`}
        style={styles.change}
      />
    </>
  );
}

const sheet = themedStyles((c) => ({
  indices: { paddingBottom: 20 },
  dateLine: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: '5%' },
  cards: { flexDirection: 'row', gap: widthPer(5), paddingHorizontal: '5%' },
  place: { flex: 1 },
  card: { gap: 2, borderRadius: 10, borderWidth: 1, borderColor: c.SEPERATOR_LINE },
  large: { flexGrow: 1, padding: 14, backgroundColor: c.OPTION_BACK },
  // A fixed width, or the strip would move with each price.
  small: { width: moderateScale(144), padding: 10 },
  largeName: { flexGrow: 1, marginRight: 18, marginBottom: 6, ...TYPE.smallStrong, color: c.HEADER_TEXT },
  smallName: { flexGrow: 1, ...TYPE.captionStrong, color: c.SUB_TEXT },
  largePrice: { ...TYPE.figure, color: c.LTP },
  smallPrice: { ...TYPE.smallStrong, color: c.LTP },
  change: TYPE.caption,
  dots: {
    position: 'absolute',
    top: 2,
    right: -4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  strip: { gap: widthPer(5), paddingTop: 16, paddingHorizontal: widthPer(5) },
}));
