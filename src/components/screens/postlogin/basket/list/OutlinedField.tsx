import { type ComponentProps, useState } from 'react';
import { Animated, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { useEased } from '@/components/common/motion/useEased';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';

interface OutlinedFieldProps extends Omit<ComponentProps<typeof TextInput>, 'style' | 'onFocus'> {
  label: string;
  /** Shown under the field, where its line is always reserved. */
  error: string;
}

/** A text field in a box. Unlike that of a `FloatingLabel`, its label moves onto the outline, and stays there. */
export function OutlinedField({ label, error, ...input }: OutlinedFieldProps) {
  const styles = useStyles(sheet);
  const [used, setUsed] = useState(false);
  const lift = useEased(used ? 1 : 0, 200);
  const between = (from: number, to: number) =>
    lift.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const wrong = error !== '';
  return (
    <View>
      <View style={[styles.box, used && styles.used, wrong && styles.wrong]}>
        <Animated.View style={[styles.label, { top: between(12, -11), opacity: between(0.5, 1) }]}>
          <Animated.Text
            aria-hidden
            allowFontScaling={false}
            style={[
              styles.labelText,
              wrong && styles.wrongText,
              { fontSize: between(TYPE.heading.fontSize, TYPE.small.fontSize) },
            ]}
          >
            {label}
          </Animated.Text>
        </Animated.View>
        <TextInput
          accessibilityLabel={label}
          autoComplete="off"
          autoCorrect={false}
          style={styles.input}
          onFocus={() => setUsed(true)}
          {...input}
        />
      </View>
      <Text role={wrong ? 'alert' : undefined} style={styles.error}>
        {error}
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  box: { marginTop: 10, borderWidth: 1, borderRadius: 10, borderColor: c.PLACEHOLDER_COLOR },
  used: { borderColor: c.INDICATOR },
  wrong: { borderColor: c.TEXT_ERROR },
  // A view, because on Android a text gets touches even with `pointerEvents: 'none'`.
  label: {
    position: 'absolute',
    left: 10,
    zIndex: 1,
    paddingHorizontal: 4,
    backgroundColor: c.POPUP_BG_COLOR,
    pointerEvents: 'none',
  },
  labelText: { ...WEIGHT.regular, lineHeight: TYPE.small.lineHeight, color: c.SUB_TEXT },
  wrongText: { color: c.TEXT_ERROR },
  input: { ...TYPE.field, height: 46, paddingHorizontal: 14, color: c.HEADER_TEXT },
  error: { minHeight: 20, paddingTop: 4, paddingLeft: 3, ...TYPE.caption, color: c.TEXT_ERROR },
}));
