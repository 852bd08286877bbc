/*
 * Draws the two kinds of field in the alert form, one that opens a list and one that takes text.
 * They share a style sheet, so labels and boxes line up whichever kind is used. Neither keeps the
 * entered value: it comes in as a prop, and presses and typing go back through the caller's
 * handlers.
 */
import { type ReactNode, useState } from 'react';
import { type TextInputProps, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

/** Shows a choice, and opens its list. */
export function ChoiceField({
  label,
  chosen,
  onPress,
}: {
  label: string;
  chosen: string;
  onPress: () => void;
}) {
  const styles = useStyles(sheet);
  // The spoken label joins the field's name and its present choice, because the visible name
  // stands outside the touchable box and wouldn't be read with it.
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <Touchable accessibilityLabel={`${label} ${chosen}`} style={styles.box} onPress={onPress}>
        <Text numberOfLines={1} style={styles.text}>
          {chosen}
        </Text>
        <Icon name="DownArrow" size={20} color={styles.unit.color} />
      </Touchable>
    </View>
  );
}

interface InputFieldProps extends TextInputProps {
  label: string;
  /** Shown at the right end of the field. */
  unit?: string;
  /**
   * Only undefined means that there is no error. An empty string would still turn the border red
   * and mark the input as invalid.
   */
  error?: string;
  /** Shown under the field. */
  hint?: ReactNode;
}

export function InputField({ label, unit, error, hint, ...input }: InputFieldProps) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  // The order of the box's styles decides its border: `wrong` comes after `focused`, so a field
  // with an error stays red while it is being edited. The error's `alert` role lets a screen
  // reader announce it when it appears.
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <View style={[styles.box, focused && styles.focused, error !== undefined && styles.wrong]}>
        <TextInput
          accessibilityLabel={label}
          aria-invalid={error !== undefined}
          autoComplete="off"
          autoCorrect={false}
          style={[styles.text, input.multiline ? styles.lines : styles.line]}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          {...input}
        />
        {unit !== undefined && <Text style={styles.unit}>{unit}</Text>}
      </View>
      {error !== undefined && (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      )}
      {hint !== undefined && <Text style={styles.hint}>{hint}</Text>}
    </View>
  );
}

/**
 * The heights belong together: a single line of 46 and two borders of 1 make 48, the box's
 * `minHeight`, so text fields are as tall as choice fields. A multiline input is 104 high and
 * starts its text at the top. `minWidth: 0` lets a long text shrink instead of pushing the unit
 * out.
 */
const sheet = themedStyles((c) => ({
  field: { gap: 6 },
  label: { ...TYPE.smallStrong, color: c.POPUP_TEXT },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.PRODTYP_BORDER,
  },
  focused: { borderColor: c.INDICATOR },
  wrong: { borderColor: c.RED_TEXT },
  text: { flex: 1, minWidth: 0, ...TYPE.field, color: c.POPUP_TEXT },
  line: { height: 46, padding: 0 },
  lines: { height: 104, paddingVertical: 10, paddingHorizontal: 0, textAlignVertical: 'top' },
  unit: { ...TYPE.body, color: c.ALERT_TEXT },
  error: { ...TYPE.caption, color: c.RED_TEXT },
  hint: { ...TYPE.caption, color: c.ALERT_TEXT },
}));
