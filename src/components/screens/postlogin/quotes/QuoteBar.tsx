import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { Footer } from '@/components/common/screen/Footer';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import type { ShownQuote } from './shownQuote';
import { useAdvanceOptions } from './useAdvanceOptions';
import { useStartOrder } from './useStartOrder';

const SIDES = ['SELL', 'BUY'] as const;

export function QuoteBar({ quote }: { quote: ShownQuote }) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const openOptions = useAdvanceOptions(quote);
  const startOrder = useStartOrder();
  return (
    <Footer style={[styles.bar, { paddingBottom: PADDING + bottom }]}>
      <Touchable accessibilityLabel="Advance Options" style={styles.more} onPress={openOptions}>
        <Picture name="ThreeDots" size={20} />
      </Touchable>
      {SIDES.filter((side) => quote.listing.orderAction?.includes(side)).map((side) => (
        <Button
          key={side}
          label={side}
          tone={side === 'BUY' ? 'buy' : 'sell'}
          style={styles.side}
          onPress={() => startOrder(quote.symbol, side)}
        />
      ))}
    </Footer>
  );
}

const PADDING = 12;

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    gap: 12,
    paddingTop: PADDING,
    paddingHorizontal: '5%',
    borderTopWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  more: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    borderWidth: 1,
    borderColor: c.TOGGLE_BORDER,
  },
  side: { flex: 1 },
}));
