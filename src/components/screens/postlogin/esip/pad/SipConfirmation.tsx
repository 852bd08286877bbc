import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SideChip } from '@/components/common/trading/OrderChips';
import { TYPE } from '@/utils/fonts';
import { StockName } from '../sipMarks';
import type { EsipOrderRequest } from '../sipRecords';
import { everyText, hasDay } from './sipForm';

interface SipConfirmationProps {
  request: EsipOrderRequest;
  currentDate: string;
  placeOrder: () => void;
}

/** The SIP as it will be sent. */
export function SipConfirmation({ request, currentDate, placeOrder }: SipConfirmationProps) {
  const styles = useStyles(sheet);
  const line = (label: string, value: string | number) => (
    <View role="listitem" style={styles.line}>
      <Text style={styles.label}>{`${label}  : `}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
  return (
    <View style={styles.column}>
      <View style={styles.names}>
        <StockName symObj={request.symObj} />
        <SideChip side={request.transactionType.toUpperCase()} />
      </View>
      <Text style={styles.time}>{currentDate}</Text>
      <View role="list" style={styles.lines}>
        {line('Quantity', request.quantityOrValue)}
        {line('SIP Frequency', request.frequency)}
        {hasDay(request.frequency) && line('SIP Date', everyText(request))}
      </View>
      <SheetFooter>
        <Button decisive label="CONFIRM ORDER" style={styles.button} onPress={placeOrder} />
      </SheetFooter>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { paddingHorizontal: 20 },
  names: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  time: { marginTop: 4, ...TYPE.caption, color: c.SUB_TEXT },
  lines: { marginTop: 16, paddingTop: 12, borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  line: { flexDirection: 'row', gap: 12, paddingVertical: 8 },
  label: { flex: 1, textAlign: 'right', ...TYPE.small, color: c.SUB_TEXT },
  value: { flex: 1, ...TYPE.smallStrong, color: c.POPUP_TEXT },
  button: { marginTop: 24, marginHorizontal: 20 },
}));
