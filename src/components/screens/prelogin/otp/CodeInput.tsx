import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput, type TextInputRef } from '@/components/common/base/TextInput';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { CODE_LENGTH, changeCode } from './oneTimeCode';

interface CodeInputProps {
  ref: Ref<TextInputRef>;
  code: string;
  onChange: (code: string) => void;
  onDone: () => void;
  wrong: boolean;
}

/** Boxes for the digits with one invisible field on top, so that a code can be pasted or filled in by the phone. */
export function CodeInput({ ref, code, onChange, onDone, wrong }: CodeInputProps) {
  const styles = useStyles(sheet);
  const [focused, setFocused] = useState(false);
  return (
    <View style={styles.row}>
      {Array.from({ length: CODE_LENGTH }, (_, index) => {
        const digit = code[index];
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place.
          <View key={index} style={[styles.box, digit && styles.filled, wrong && styles.wrong]}>
            <Text aria-hidden style={styles.digit}>
              {digit}
            </Text>
            {focused && index === code.length && <View style={styles.caret} />}
          </View>
        );
      })}
      <TextInput
        ref={ref}
        accessibilityLabel="One-time password"
        caretHidden
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        submitBehavior="submit"
        value={code}
        onChangeText={(text) => onChange(changeCode(code, text))}
        onSubmitEditing={onDone}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.field}
      />
    </View>
  );
}

const BOX = 48;
const GAP = 16;

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', alignSelf: 'center', gap: GAP },
  box: {
    width: BOX,
    height: BOX,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: c.OTPBX,
  },
  filled: { borderColor: c.INDICATOR },
  wrong: { borderColor: c.TEXT_ERROR },
  digit: { ...TYPE.figure, color: c.HEADER_TEXT },
  caret: { position: 'absolute', width: 2, height: 22, backgroundColor: c.CURSOR_COLOR },
  /** The text is tiny, so that a tap anywhere puts the cursor at its end. */
  field: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: CODE_LENGTH * (BOX + GAP) - GAP,
    height: BOX,
    padding: 0,
    fontSize: 1,
    color: 'transparent',
    // Hides the background of a field that the phone has filled in. Below 0.01, iOS ignores touches.
    opacity: 0.02,
  },
}));
