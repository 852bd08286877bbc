import { type StyleProp, type TextStyle, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FONT_FAMILY } from '@/constants/fonts';
import type { Sign } from './signOf';

interface PriceTextProps {
  price: string;
  /** Where the price has just gone; it lights up for as long as this is given. */
  moved?: Sign;
  style?: StyleProp<TextStyle>;
}

/** A live price. Its box is there all the time, so that lighting up moves nothing. */
export function PriceText({ price, moved = 'none', style }: PriceTextProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.box, styles[moved]]}>
      <Text numberOfLines={1} style={[styles.price, style]}>
        {price}
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  box: { alignSelf: 'flex-end', paddingVertical: 2, paddingHorizontal: 4, borderRadius: 5 },
  up: { backgroundColor: c.PRICE_RISEN },
  down: { backgroundColor: c.PRICE_FALLEN },
  none: { backgroundColor: 'transparent' },
  price: { fontFamily: FONT_FAMILY.ALS_65, fontSize: 14, lineHeight: 18, color: c.LTP },
}));
