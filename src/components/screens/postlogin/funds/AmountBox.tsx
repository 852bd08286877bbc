import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Backdrop } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { isAmountText } from './amountRules';

interface AmountBoxProps {
  label: string;
  amount: string;
  /** Only called for valid amounts. */
  onChange: (amount: string) => void;
  editable?: boolean;
}

/** The field for an amount. */
export function AmountBox({ label, amount, onChange, editable }: AmountBoxProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.room}>
      <View style={styles.box}>
        <Text style={styles.rupee}>{'₹ '}</Text>
        <TextInput
          autoFocus
          accessibilityLabel={label}
          inputMode="decimal"
          editable={editable}
          value={amount}
          style={styles.input}
          onChangeText={(text) => isAmountText(text) && onChange(text)}
        />
      </View>
      <Text aria-hidden style={styles.caption}>
        {label}
      </Text>
    </View>
  );
}

/** The same box for an amount that is being transferred, if known with the account to which it goes. */
export function PendingAmountBox({ amount, account }: { amount: string; account: string | undefined }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.room}>
      <Text style={[styles.caption, styles.tag]}>Under Process</Text>
      <Backdrop name="Lines" style={[styles.box, styles.pending]}>
        <Text numberOfLines={1} style={styles.figure}>
          {amount}
        </Text>
        {account && <Text style={styles.account}>To {account}</Text>}
      </Backdrop>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  room: { paddingTop: 10 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 76,
    paddingHorizontal: 20,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.TAB_INDICATOR,
  },
  pending: { flexDirection: 'column', justifyContent: 'center', borderColor: c.ORANGE_BORDER },
  caption: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 14,
    paddingHorizontal: 6,
    ...TYPE.small,
    color: c.SUB_TEXT,
    backgroundColor: c.BG_COLOR,
  },
  tag: { borderRadius: 4, overflow: 'hidden', color: c.BLACK, backgroundColor: c.ORANGE_BORDER },
  rupee: { ...TYPE.display, color: c.SUB_TEXT },
  figure: { ...TYPE.display, color: c.HEADER_TEXT },
  account: { ...TYPE.caption, color: c.HEADER_TEXT },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    ...TYPE.field,
    fontSize: TYPE.display.fontSize,
    color: c.HEADER_TEXT,
  },
}));
