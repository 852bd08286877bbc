import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';

interface SwipeActionsProps {
  width: number;
  /** How far the row's content has moved: from 0 to minus the width. */
  pushed: SharedValue<number>;
  onOrder: (action: OrderAction) => void;
}

/** The BUY and SELL buttons behind a row. */
export function SwipeActions({ width, pushed, onOrder }: SwipeActionsProps) {
  const styles = useStyles(sheet);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: width + pushed.value }] }));
  return (
    <Animated.View style={[styles.panel, { width }, slide]}>
      <Touchable style={[styles.button, styles.buy]} onPress={() => onOrder('BUY')}>
        <Icon name="Buy" size={22} color={styles.label.color} />
        <Text style={styles.label}>BUY</Text>
      </Touchable>
      <Touchable style={[styles.button, styles.sell]} onPress={() => onOrder('SELL')}>
        <Icon name="Sell" size={22} color={styles.label.color} />
        <Text style={styles.label}>SELL</Text>
      </Touchable>
    </Animated.View>
  );
}

const sheet = themedStyles((c) => ({
  panel: { flexDirection: 'row' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  buy: { backgroundColor: c.GREEN },
  sell: { backgroundColor: c.SWIPE_RED },
  label: { ...TYPE.smallStrong, color: '#FFFFFF' },
}));
