import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { WebFrame } from '@/components/common/web/WebFrame';
import type { OrderTicket } from '@/services/orders/orderTicket';
import { TYPE } from '@/utils/fonts';

interface OrderConfirmPopupProps {
  ticket: OrderTicket;
  callBrokerage: () => void;
  placeOrderConfirm: () => void;
}

/** The order as it will be sent. */
export function OrderConfirmPopup({ ticket, callBrokerage, placeOrderConfirm }: OrderConfirmPopupProps) {
  const styles = useStyles(sheet);
  const c = useTheme().colorPalette;

  const { symbol, exch, symDetails2, compName } = ticket.order.symObj;
  return (
    <View style={styles.column}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          Confirmation Preview
        </Text>
        <Touchable hitSlop={12} onPress={callBrokerage}>
          <Text style={styles.link}>Applicable charges</Text>
        </Touchable>
      </View>
      <View style={styles.names}>
        <Text style={styles.symbol}>
          {symbol}
          <Text style={styles.small}> {exch} </Text>
        </Text>
        {ticket.afterMarket && <Tag text="AMO" color={c.PENDINGTXT} fill={c.ORDER_PENDING_BG} />}
      </View>
      {symDetails2 !== compName && <Text style={styles.small}>{symDetails2}</Text>}
      <View role="list" style={styles.lines}>
        {ticket.lines.map(({ label, value }) => (
          <View key={label} role="listitem" style={styles.line}>
            <Text style={styles.label}>{`${label}    :`}</Text>
            <Text style={[styles.value, (value === 'BUY' || value === 'SELL') && styles[value]]}>
              {value}
            </Text>
          </View>
        ))}
      </View>
      {ticket.afterMarket && (
        <Text style={styles.note}>
          You are placing an after market order. Your order will be executed on the next market day
        </Text>
      )}
      <SheetFooter>
        <Button decisive label="CONFIRMATION" style={styles.button} onPress={placeOrderConfirm} />
      </SheetFooter>
    </View>
  );
}

export function ChargesPage({ url }: { url: string }) {
  return <WebFrame address={url} />;
}

const sheet = themedStyles((c) => ({
  column: { paddingHorizontal: 20 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 16 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  link: { ...TYPE.smallStrong, color: c.INDICATOR },
  names: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  symbol: { ...TYPE.heading, color: c.POPUP_TEXT },
  small: { ...TYPE.caption, color: c.GREY },
  lines: { marginTop: 12, paddingTop: 8, borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  line: { flexDirection: 'row', gap: 16, paddingVertical: 6 },
  label: { ...TYPE.small, flex: 4, textAlign: 'right', color: c.GREY },
  value: { ...TYPE.smallStrong, flex: 3, color: c.POPUP_TEXT },
  BUY: { color: c.GREEN },
  SELL: { color: c.RED_TEXT },
  note: { ...TYPE.caption, marginTop: 12, color: c.PENDING_YELLOW_TXT },
  button: { marginTop: 16, marginHorizontal: 20 },
}));
