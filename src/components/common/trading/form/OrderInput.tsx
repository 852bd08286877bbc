import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { enterField, leaveField, typeInto } from '@/services/orders/formFields';
import { mayChange, type OrderField, type OrderForm, priceField } from '@/services/orders/orderForm';
import { TYPE } from '@/utils/fonts';
import type { OrderEntry } from './useOrderForm';

export interface FormProps {
  form: OrderForm;
  entry: OrderEntry;
}

interface OrderInputProps extends FormProps {
  field: OrderField;
  label: string;
  /** To the right of the label. */
  aside?: ReactNode;
  /** Shown under the field while it has no error. */
  hint?: string;
  placeholder?: string;
  /** Instead of the form's error for the field. */
  error?: string;
  /** Shows the placeholder and can't be edited. */
  blank?: boolean;
  onLeave?: () => void;
}

/** One text field of an order form. */
export function OrderInput(props: OrderInputProps) {
  const { form, entry, field, label, aside, hint, placeholder, blank, error = form.errors[field] } = props;
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  const editable = !blank && mayChange(form, field);
  const whole = field === 'quantity' || field === 'discQty';
  const send = field === 'quantity' || field === priceField(form) ? entry.type : entry.take;
  return (
    <View style={styles.field}>
      <View style={styles.head}>
        <Text style={styles.label}>{label}</Text>
        {aside}
      </View>
      <TextInput
        accessibilityLabel={label}
        aria-invalid={error !== undefined}
        editable={editable}
        inputMode={whole ? 'numeric' : 'decimal'}
        value={blank ? '' : form.values[field]}
        placeholder={placeholder}
        placeholderTextColor={styles.placeholder.color}
        style={[
          styles.input,
          focused && styles.focused,
          error !== undefined && styles.wrong,
          !editable && styles.dimmed,
        ]}
        onChangeText={(text) => send((now, { lastPrice }) => typeInto(now, field, text, lastPrice))}
        onFocus={() => {
          if (!editable) return;
          setFocused(true);
          entry.focus(field);
          entry.take((now) => enterField(now, field));
        }}
        onBlur={() => {
          if (!focused) return;
          setFocused(false);
          entry.blur(field);
          entry.choose((now) => leaveField(now, field));
          props.onLeave?.();
        }}
      />
      <Text role={error ? 'alert' : undefined} style={[styles.note, error !== undefined && styles.error]}>
        {error ?? hint}
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  field: { flex: 1, gap: 4 },
  head: { height: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { ...TYPE.smallStrong, color: c.POPUP_TEXT },
  input: {
    ...TYPE.field,
    height: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.PRODTYP_BORDER,
    color: c.DEVICEAUTH_CLOSE,
  },
  placeholder: { color: c.ORDERPAD_PLACEHOLDTXT },
  focused: { borderColor: c.INDICATOR },
  wrong: { borderColor: c.RED_TEXT },
  dimmed: { opacity: 0.5 },
  note: { ...TYPE.caption, minHeight: TYPE.caption.lineHeight, color: c.GREY },
  error: { color: c.RED_TEXT },
}));
