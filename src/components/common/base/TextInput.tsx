import type { Ref } from 'react';
import { TextInput as NativeTextInput, Platform, type TextInputProps } from 'react-native';

export type TextInputRef = NativeTextInput;

/** Fields show their focus themselves, so browsers needn't draw a ring. Phones log an error for this style. */
const NO_RING = Platform.select<object>({ web: { outlineStyle: 'none' } });

export function TextInput({ ref, style, ...props }: TextInputProps & { ref?: Ref<NativeTextInput> }) {
  return (
    <NativeTextInput
      ref={ref}
      allowFontScaling={false}
      selectionColor="rgb(0, 96, 169)"
      style={[NO_RING, style]}
      {...props}
    />
  );
}
