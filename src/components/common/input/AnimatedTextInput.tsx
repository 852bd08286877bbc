import { type Ref, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type TextInputProps, View, type ViewStyle } from 'react-native';
import { TextInput, type TextInputRef } from '@/components/common/base/TextInput';
import { useEased } from '@/components/common/motion/useEased';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';

interface AnimatedTextInputProps extends TextInputProps {
  ref?: Ref<TextInputRef>;
  /** The text is invalid. Not shown while the client is editing it. */
  errorFlag?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A text field whose underline is animated on focus, and red for an error. */
export function AnimatedTextInput({
  errorFlag = false,
  containerStyle,
  style,
  onFocus,
  onBlur,
  editable = true,
  ...props
}: AnimatedTextInputProps) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  const [error, setError] = useState(errorFlag);
  useEffect(() => setError(errorFlag), [errorFlag]);

  const shown = error || (focused && editable);
  const line = useEased(shown ? 1 : 0, shown && !error ? 300 : 100, { easing: Easing.ease });

  return (
    <View style={[styles.container, containerStyle]}>
      <TextInput
        autoComplete="off"
        autoCorrect={false}
        textContentType="oneTimeCode"
        selectionColor={styles.cursor.color}
        placeholderTextColor={styles.placeholder.color}
        editable={editable}
        {...props}
        style={[styles.input, style]}
        onFocus={(event) => {
          setError(false);
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          setError(errorFlag);
          onBlur?.(event);
        }}
      />
      <View style={[styles.line, !editable && styles.disabled]}>
        <Animated.View
          style={[
            error ? styles.errorLine : styles.focusLine,
            { width: line.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] }) },
          ]}
        />
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  container: { width: '100%' },
  input: {
    width: '100%',
    minHeight: 44,
    padding: 0,
    ...TYPE.field,
    ...WEIGHT.medium,
    color: c.HEADER_TXT,
  },
  cursor: { color: c.CURSOR_COLOR },
  placeholder: { color: c.FAPLACEHOLDER },
  line: { height: 1, width: '100%', backgroundColor: c.PLACEHOLDER_COLOR },
  disabled: { opacity: 0.7 },
  focusLine: { height: 1, backgroundColor: c.BOTTOM_ICON_ACTIVE },
  errorLine: { height: 1, backgroundColor: c.TEXT_ERROR },
}));
