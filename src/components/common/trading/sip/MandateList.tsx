import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

export interface MandateOption {
  bankName: string;
  number: string;
  status?: string;
}

interface MandateListProps {
  bankList: readonly MandateOption[];
  /** The `bankName` in force. */
  selectedMethod: string;
}

/** A sheet's content: the mandates from which a SIP may be paid. */
export function MandateList({ bankList, selectedMethod }: MandateListProps) {
  const styles = useStyles(sheet);
  return (
    <View role="list" style={styles.list}>
      {bankList.map(({ bankName, number, status }, index) => (
        <View key={number} role="listitem" style={[styles.row, index > 0 && styles.line]}>
          <View style={styles.names}>
            <Text style={[styles.name, bankName === selectedMethod && styles.chosen]}>{bankName}</Text>
            <Text style={styles.number}>{number}</Text>
          </View>
          {status ? <MandateStatus status={status} /> : null}
        </View>
      ))}
    </View>
  );
}

/** Green while the mandate is active, otherwise grey. */
export function MandateStatus({ status }: { status: string }) {
  const styles = useStyles(sheet);
  return <Text style={[styles.status, status === 'ACTIVE' && styles.active]}>{status}</Text>;
}

const sheet = themedStyles((c) => ({
  list: { paddingHorizontal: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 16 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  names: { flex: 1, gap: 4 },
  name: { ...TYPE.body, color: c.POPUP_TEXT },
  chosen: { ...TYPE.bodyStrong, color: c.INDICATOR },
  number: { ...TYPE.caption, color: c.SUB_TEXT },
  status: {
    ...TYPE.tag,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    color: c.SUB_TEXT,
    backgroundColor: c.MINE_SHAFT,
  },
  active: { color: c.GREEN, backgroundColor: c.ACTIVEBG },
}));
