import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';
import { figure } from './figure';
import type { MoverRow } from './movers/moverRecords';

interface PricedRowProps {
  row: MoverRow;
  /** Under the symbol. */
  detail: string;
  /** Without a space between the change and its percentage. */
  tight?: boolean;
  onPress: () => void;
}

/** A symbol with price and change as the server sent them. */
export function PricedRow({ row, detail, tight, onPress }: PricedRowProps) {
  const styles = useStyles(sheet);
  const { symObj, ltp, change, changePercent } = row;
  return (
    <Touchable style={styles.row} onPress={onPress}>
      <View style={styles.line}>
        <FittedText style={styles.symbol}>{symObj.symbol}</FittedText>
        <Text style={styles.price}>{figure(ltp)}</Text>
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.detail}>
          {detail}
        </Text>
        <SignedText
          value={change}
          text={`${figure(change)}${tight ? '' : ' '}(${figure(changePercent)}%)`}
          style={styles.change}
        />
      </View>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  row: { gap: 4, paddingHorizontal: '5%', paddingVertical: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  symbol: { flex: 1, ...TYPE.item, color: c.HEADER_TEXT },
  price: { ...TYPE.smallStrong, color: c.LTP },
  detail: { flex: 1, ...TYPE.caption, color: c.SUB_TEXT },
  change: TYPE.caption,
}));
