import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import type { OrderRecord } from '../orderBookRecords';
import { isExit, type SheetAction } from '../orderRules';

interface ActionButtonsProps {
  order: OrderRecord;
  rows: readonly SheetAction[][];
  /** The others are disabled and not removed, so that no button moves under the finger. */
  open: readonly SheetAction[];
  onPress: (action: SheetAction) => void;
}

export function ActionButtons({ order, rows, open, onPress }: ActionButtonsProps) {
  const styles = useStyles(sheet);
  const labels = {
    more: `${order.orderAction} MORE`,
    modify: 'MODIFY',
    convert: 'CONVERT',
    cancel: isExit(order) ? 'EXIT' : 'CANCEL',
    repeat: 'REPEAT ORDER',
  };
  return rows.map((row) => (
    <View key={row.join()} style={styles.row}>
      {row.map((action) => (
        <Button
          key={action}
          label={labels[action]}
          outlined={action !== 'more' && action !== 'repeat'}
          disabled={!open.includes(action)}
          style={[styles.button, action === 'more' && order.orderAction === 'SELL' && styles.sell]}
          onPress={() => onPress(action)}
        />
      ))}
    </View>
  ));
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', width: '90%', alignSelf: 'center', gap: 12, marginTop: 12 },
  button: { flex: 1, paddingHorizontal: 8 },
  sell: { borderColor: c.RED_BOX_3, backgroundColor: c.RED_BOX_3 },
}));
