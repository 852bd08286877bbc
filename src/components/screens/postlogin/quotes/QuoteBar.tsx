import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { type ShownQuote, startOrder } from './shownQuote';
import { useAdvanceOptions } from './useAdvanceOptions';

const SIDES = ['SELL', 'BUY'] as const;

export function QuoteBar({ quote }: { quote: ShownQuote }) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const openOptions = useAdvanceOptions(quote);
  return (
    <View style={[styles.bar, { marginBottom: bottom }]}>
      <Touchable
        accessibilityLabel="Advance Options"
        style={[styles.button, styles.more]}
        onPress={openOptions}
      >
        <Picture name="ThreeDots" size={20} />
      </Touchable>
      {SIDES.filter((side) => quote.listing.orderAction?.includes(side)).map((side) => (
        <Touchable
          key={side}
          style={[styles.button, styles[side]]}
          onPress={() => startOrder(quote.symbol, side)}
        >
          <Text style={styles.label}>{side}</Text>
        </Touchable>
      ))}
    </View>
  );
}

const HEIGHT = 45;

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 14,
    paddingHorizontal: '5%',
    borderTopWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  button: { height: HEIGHT, borderRadius: HEIGHT / 2, alignItems: 'center', justifyContent: 'center' },
  more: { width: HEIGHT, borderWidth: 1, borderColor: c.TOGGLE_BORDER },
  SELL: { flex: 1, backgroundColor: c.BUY_RED },
  BUY: { flex: 1, backgroundColor: c.BUY_GREEN },
  label: { ...TYPE.bodyStrong, color: c.TOGGLE_TXT },
}));
