import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { TYPE } from '@/utils/fonts';

export interface MandateOption {
  bankName: string;
  number: string;
  status?: string;
}

interface MandateListProps {
  bankList: readonly MandateOption[];
  /** The `bankName` of the chosen mandate. */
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
  const c = useTheme().colorPalette;
  if (status === 'ACTIVE') return <Tag text={status} color={c.GREEN} fill={c.ACTIVEBG} />;
  return <Tag text={status} fill={c.MINE_SHAFT} />;
}

const sheet = themedStyles((c) => ({
  list: { paddingHorizontal: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 16 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  names: { flex: 1, gap: 4 },
  name: { ...TYPE.body, color: c.POPUP_TEXT },
  chosen: { ...TYPE.bodyStrong, color: c.INDICATOR },
  number: { ...TYPE.caption, color: c.SUB_TEXT },
}));
