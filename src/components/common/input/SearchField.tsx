import { useState } from 'react';
import { type StyleProp, type TextInputProps, View, type ViewStyle } from 'react-native';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface SearchFieldProps
  extends Pick<TextInputProps, 'autoFocus' | 'returnKeyType' | 'onFocus' | 'onBlur'> {
  text: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  /** For screen readers. Default: the placeholder. */
  label?: string;
  /** Instead of clearing the field. */
  onClear?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A search field, with a clear button. */
export function SearchField({ text, label, onClear, style, ...input }: SearchFieldProps) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  const clear = onClear ?? (() => input.onChangeText(''));
  return (
    <View style={[styles.field, focused && styles.focused, style]}>
      <Icon name="Search" size={20} color={styles.icon.color} />
      <TextInput
        accessibilityLabel={label ?? input.placeholder}
        placeholderTextColor={styles.icon.color}
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="done"
        style={styles.input}
        value={text}
        {...input}
        onFocus={(event) => {
          setFocused(true);
          input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          input.onBlur?.(event);
        }}
      />
      {text !== '' && (
        <Touchable accessibilityLabel="Clear" style={styles.clear} onPress={clear}>
          <Icon name="SearchClose" size={20} color={styles.icon.color} />
        </Touchable>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    paddingLeft: 14,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.SEARCH_BORDER,
    backgroundColor: c.SEARCH_BAR,
  },
  focused: { borderColor: c.LOGIN_BTN_BLUE },
  icon: { color: c.SEARCH_ICON },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: 10,
    paddingVertical: 0,
    ...TYPE.field,
    color: c.SEARCHFONT,
  },
  clear: { width: 44, height: '100%', alignItems: 'center', justifyContent: 'center' },
}));
