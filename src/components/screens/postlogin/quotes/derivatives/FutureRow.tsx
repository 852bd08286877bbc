import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { replaceQuote } from '@/services/openQuote';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { Future } from '../quoteRecords';

export function FutureRow({ future }: { future: Future }) {
  const styles = useStyles(sheet);
  const { symObj, expiryDate, ltp, change, changePercent } = future;
  return (
    <Touchable style={styles.row} onPress={() => replaceQuote(symObj)}>
      <View style={styles.line}>
        <Text style={styles.large}>{symObj.symbol}</Text>
        <Text style={styles.large}>{ltp}</Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.expiry}>{expiryDate}</Text>
        <SignedText value={change} text={figures`${change}(${changePercent}%)`} style={TYPE.caption} />
      </View>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  row: { gap: 2, paddingVertical: 12, paddingHorizontal: '5%' },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  large: { ...TYPE.item, color: c.HEADER_TEXT },
  expiry: { ...TYPE.caption, color: c.SUB_TXT },
}));
