import { useState } from 'react';
import { type TextInputProps, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { TradeRow } from './tradeRows';

interface TradeFieldsProps {
  row: TradeRow;
  onQuantity: (text: string) => void;
  onPrice: (text: string) => void;
  onDate: () => void;
}

export function TradeHeads() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Text style={[styles.head, styles.quantity]}>QTY</Text>
      <Text style={[styles.head, styles.price]}>PRICE</Text>
      <Text style={[styles.head, styles.date]}>TRANS.DATE</Text>
    </View>
  );
}

export function TradeFields({ row, onQuantity, onPrice, onDate }: TradeFieldsProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <View style={styles.quantity}>
        <Field
          placeholder="Quantity"
          keyboardType="number-pad"
          maxLength={10}
          value={row.qty}
          onChangeText={onQuantity}
        />
      </View>
      <View style={styles.price}>
        <Field
          placeholder="Enter Price"
          keyboardType="decimal-pad"
          maxLength={12}
          marked={row.marked}
          value={row.price}
          onChangeText={onPrice}
        />
      </View>
      <View style={styles.date}>
        <Touchable style={[styles.box, styles.dateBox]} onPress={onDate}>
          <Text numberOfLines={1} style={[styles.text, !row.date && styles.placeholder]}>
            {row.date || 'Enter Date'}
          </Text>
          {!row.date && <Icon name="Calendar" size={18} color={styles.placeholder.color} />}
        </Touchable>
      </View>
    </View>
  );
}

function Field({ marked, ...props }: TextInputProps & { marked?: boolean }) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  return (
    <TextInput
      accessibilityLabel={props.placeholder}
      autoComplete="off"
      placeholderTextColor={styles.placeholder.color}
      style={[styles.box, styles.text, focused && styles.focused, marked && styles.marked]}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      {...props}
    />
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', gap: 8 },
  head: { ...TYPE.caption, color: c.SUB_TEXT },
  quantity: { flex: 4 },
  price: { flex: 5 },
  date: { flex: 6 },
  box: { height: 44, paddingHorizontal: 10, borderWidth: 1, borderRadius: 8, borderColor: c.KEY_BORDER },
  dateBox: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  focused: { borderColor: c.INDICATOR },
  marked: { borderColor: c.RED_BOX },
  text: { ...WEIGHT.regular, fontSize: TYPE.small.fontSize, color: c.HEADER_TEXT },
  placeholder: { color: c.PLACEHOLDER_TEXT },
}));
