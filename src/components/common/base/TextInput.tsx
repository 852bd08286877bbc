import type { Ref } from 'react';
import { TextInput as NativeTextInput, Platform, type TextInputProps } from 'react-native';
import { useInView } from '@/components/common/screen/useInView';
import { typedNumber } from '@/utils/typedNumber';

export type TextInputRef = NativeTextInput;

/** Fields show their focus themselves, so browsers needn't draw a ring. Phones log an error for this style. */
const NO_RING = Platform.select<object>({ web: { outlineStyle: 'none' } });

/** A browser moves the caret to the end when the app changes what was typed, and the next digit would go there. */
const KEEPS_CARET = Platform.select<object>({ web: { onChange: keepCaret } });

const NUMBER_KEYBOARD = /^(num|decimal|tel|phone)/;

/** With a number keyboard, the text is a plain number whatever the phone's language: see `typedNumber`. */
export function TextInput({
  ref,
  style,
  onSubmitEditing,
  ...props
}: TextInputProps & { ref?: Ref<NativeTextInput> }) {
  const inView = useInView();
  const isNumber = NUMBER_KEYBOARD.test(props.inputMode ?? props.keyboardType ?? '');
  return (
    <NativeTextInput
      ref={ref}
      allowFontScaling={false}
      selectionColor="rgb(0, 96, 169)"
      style={[NO_RING, style]}
      {...props}
      // A form that slides away still hears the key, and would open its next step.
      onSubmitEditing={onSubmitEditing && ((event) => inView.current && onSubmitEditing(event))}
      {...(isNumber && asNumber(props))}
    />
  );
}

/** The phone would count the separators of a pasted number, and cut off its last digits. */
function asNumber({ value = '', maxLength = Number.POSITIVE_INFINITY, onChangeText }: TextInputProps) {
  return {
    ...KEEPS_CARET,
    maxLength: undefined,
    onChangeText: (text: string) => {
      const typed = typedNumber(value, text);
      // A text that is too long already can still be shortened.
      if (typed !== undefined && typed.length <= Math.max(maxLength, value.length)) onChangeText?.(typed);
    },
  };
}

function keepCaret({ target }: { target: HTMLInputElement }): void {
  const fromEnd = target.value.length - (target.selectionEnd ?? 0);
  queueMicrotask(() => {
    // Some browsers would give it the focus again.
    if (target !== document.activeElement) return;
    const caret = Math.max(target.value.length - fromEnd, 0);
    target.setSelectionRange(caret, caret);
  });
}
