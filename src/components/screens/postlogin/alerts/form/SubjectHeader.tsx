/*
 * Shows which instrument the alert is for: its name and last price on one row, its description and
 * the day's movement on the next. `useLive` supplies the price through `laterPrice`, and
 * `priceTexts` turns it into texts with the subject's decimals. Until there is a price, zeros
 * stand in their place.
 */
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useLive } from '@/components/common/live/useLive';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { laterPrice, priceTexts } from '@/services/streaming/liveFields';
import { TYPE } from '@/utils/fonts';
import type { AlertSubject } from '../alertSymbol';

/**
 * Used whole when there is no price, and also given to `priceTexts` along with a price.
 */
const NO_PRICE = { ltp: '0.00', change: '0.00', changePercent: '0.00' };

/** The alert's instrument, with its live price. */
export function SubjectHeader({ subject }: { subject: AlertSubject }) {
  const styles = useStyles(sheet);
  const price = useLive(subject, laterPrice);
  const { ltp, change, changePercent } = price ? priceTexts(price, subject.decimals, NO_PRICE) : NO_PRICE;
  // The no-break space keeps the two figures of the movement on one line, as in "1.50 (0.75%)".
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <FittedText style={styles.name}>{subject.name}</FittedText>
        <Text style={styles.price}>{ltp}</Text>
      </View>
      <View style={styles.row}>
        <FittedText style={styles.description}>{subject.description}</FittedText>
        <SignedText value={change} text={`${change}\u00a0(${changePercent}%)`} style={TYPE.caption} />
      </View>
    </View>
  );
}

/**
 * `flex: 1` on the name and the description gives them the room that the figures leave, so a long
 * name doesn't push the price out.
 */
const sheet = themedStyles((c) => ({
  header: {
    gap: 2,
    marginHorizontal: '5%',
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  price: { ...TYPE.figure, color: c.LTP },
  description: { flex: 1, ...TYPE.caption, color: c.ALERT_TEXT },
}));
