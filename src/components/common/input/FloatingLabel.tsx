import { type ReactNode, type Ref, useState } from 'react';
import { Animated, type TextInputProps, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import type { TextInputRef } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useEased } from '@/components/common/motion/useEased';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { AnimatedTextInput } from './AnimatedTextInput';
import { KEEPS_FOCUS } from './keepsFocus';

interface FloatingLabelProps
  extends Pick<
    TextInputProps,
    | 'autoFocus'
    | 'maxLength'
    | 'keyboardType'
    | 'onSubmitEditing'
    | 'onFocus'
    | 'returnKeyType'
    | 'submitBehavior'
  > {
  ref?: Ref<TextInputRef>;
  label: string;
  value: string;
  change: (text: string) => void;
  /** For a password, which is hidden until the eye is pressed. */
  secure?: boolean;
  /** The keyboard writes capitals. */
  capitalize?: boolean;
  /** Shown under the field, where its line is always reserved. */
  error?: string;
  /** Shown in the same line as the error. */
  besideError?: ReactNode;
}

/** A text field whose label is the placeholder, and moves up when there is text. */
export function FloatingLabel({
  label,
  value,
  change,
  secure,
  capitalize,
  error = '',
  besideError,
  onFocus,
  ...props
}: FloatingLabelProps) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  const [hidden, setHidden] = useState(true);
  const raised = focused || value !== '';
  const lift = useEased(raised ? 1 : 0, 250);

  const between = (from: number, to: number) =>
    lift.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <View style={styles.field}>
      <Animated.View style={[styles.label, { top: between(32, 6) }]}>
        <Animated.Text
          aria-hidden
          allowFontScaling={false}
          style={[
            styles.labelText,
            {
              fontSize: between(TYPE.heading.fontSize, TYPE.small.fontSize),
              lineHeight: between(TYPE.heading.lineHeight, TYPE.small.lineHeight),
            },
          ]}
        >
          {label}
        </Animated.Text>
      </Animated.View>
      <AnimatedTextInput
        accessibilityLabel={label}
        value={value}
        onChangeText={change}
        secureTextEntry={secure && hidden}
        autoCapitalize={capitalize ? 'characters' : 'none'}
        errorFlag={error !== ''}
        style={[styles.input, secure && styles.besideEye]}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={() => setFocused(false)}
        {...props}
      />
      {secure && focused && (
        <Touchable
          accessibilityLabel={hidden ? 'Show password' : 'Hide password'}
          {...KEEPS_FOCUS}
          // The button is gone once the field loses focus, so the Tab key must skip it.
          tabIndex={-1}
          style={styles.eye}
          onPress={() => setHidden(!hidden)}
        >
          <Icon
            name={hidden ? 'PasswordVisibleOff' : 'PassowrdVisibleOn'}
            size={22}
            color={styles.eyeIcon.color}
          />
        </Touchable>
      )}
      <View style={styles.below}>
        <Text role={error ? 'alert' : undefined} style={styles.error}>
          {error}
        </Text>
        {besideError}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  field: { width: '100%' },
  // A view, because on Android a text gets touches even with `pointerEvents: 'none'`.
  label: { position: 'absolute', left: 3, zIndex: 1, pointerEvents: 'none' },
  labelText: { ...WEIGHT.regular, color: c.SUB_TEXT },
  input: { height: 60, paddingTop: 24, paddingLeft: 3 },
  besideEye: { paddingRight: 44 },
  eye: {
    position: 'absolute',
    right: 0,
    top: 16,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 1,
  },
  eyeIcon: { color: c.LOGIN_PASSWORD_EYE },
  below: { flexDirection: 'row', gap: 12, paddingLeft: 3 },
  error: { flex: 1, minHeight: 20, paddingTop: 4, ...TYPE.caption, color: c.TEXT_ERROR },
}));
