import { memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { Sign } from './signOf';

interface PriceTextProps {
  price: string;
  /** The direction of the last change. The price is highlighted while this is set. */
  moved?: Sign;
  style?: StyleProp<TextStyle>;
}

/**
 * A live price. A single element, because prices render many times a second, and always with its box, so that the
 * highlight moves nothing.
 */
export const PriceText = memo(function PriceText({ price, moved = 'none', style }: PriceTextProps) {
  const styles = useStyles(sheet);
  return (
    <Text numberOfLines={1} style={[styles.price, styles[moved], style]}>
      {price}
    </Text>
  );
});

const sheet = themedStyles((c) => ({
  price: {
    alignSelf: 'flex-end',
    paddingVertical: 1,
    paddingHorizontal: 4,
    borderRadius: 5,
    overflow: 'hidden',
    ...TYPE.smallStrong,
    color: c.LTP,
  },
  up: { backgroundColor: c.PRICE_RISEN },
  down: { backgroundColor: c.PRICE_FALLEN },
  none: { backgroundColor: 'transparent' },
}));
