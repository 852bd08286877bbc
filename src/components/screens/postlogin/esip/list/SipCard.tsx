import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SideChip } from '@/components/common/trading/OrderChips';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';
import type { EsipOrderRecord } from '@/utils/sips';
import { StatusBadge } from '../sipMarks';

/** A SIP, in a list or at the top of its sheet. */
export function SipCard({ sip, showsStatus }: { sip: EsipOrderRecord; showsStatus: boolean }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        {showsStatus && <StatusBadge status={sip.status} />}
        <SideChip side={sip.orderAction} />
      </View>
      <View style={styles.line}>
        <FittedText style={[styles.start, styles.symbol]}>{sip.symObj.symbol}</FittedText>
        <Text style={styles.label}>
          {'SIP QTY.  '}
          <Text style={styles.quantity}>{sip.investedValue}</Text>
        </Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.label}>{sip.symObj.exch}</Text>
        <Text style={[styles.start, styles.label]}>{sip.frequencyName?.toUpperCase()}</Text>
        <Text style={styles.label}>
          {'NEXT SIP  '}
          <Text style={styles.date}>{sip.nextExecutionDate || '-- --'}</Text>
        </Text>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  card: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  start: { flex: 1 },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  label: { ...TYPE.caption, color: c.SUB_TEXT },
  quantity: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  date: { color: c.HEADER_TEXT },
}));
