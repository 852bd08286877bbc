import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { VALIDATIONS } from '@/constants/validations';
import { TYPE } from '@/utils/fonts';

const TITLE = 'Investment Quantity';

interface QuantityBoxProps {
  quantity: string;
  invalid: boolean;
  /** Only with digits, or empty. */
  onChange: (quantity: string) => void;
}

export function QuantityBox({ quantity, invalid, onChange }: QuantityBoxProps) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{TITLE}</Text>
      <TextInput
        accessibilityLabel={TITLE}
        keyboardType="number-pad"
        maxLength={5}
        style={[styles.field, focused && styles.focused, invalid && styles.invalid]}
        value={quantity}
        onChangeText={(text) => (text === '' || VALIDATIONS.NUMERIC.test(text)) && onChange(text)}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
      />
      <Text role={invalid ? 'alert' : undefined} style={styles.error}>
        {invalid ? 'Invalid Quantity' : ''}
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  box: {
    alignItems: 'center',
    gap: 8,
    paddingTop: 24,
    paddingBottom: 10,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.TOGGLE_BORDER,
  },
  title: { ...TYPE.smallStrong, color: c.SUB_TEXT },
  field: {
    width: '45%',
    height: 48,
    padding: 0,
    borderBottomWidth: 1.5,
    borderColor: c.TOGGLE_BORDER,
    textAlign: 'center',
    ...TYPE.headline,
    color: c.HEADER_TEXT,
  },
  focused: { borderColor: c.INDICATOR },
  invalid: { borderColor: c.TEXT_ERROR },
  error: { minHeight: 20, ...TYPE.caption, color: c.TEXT_ERROR },
}));
