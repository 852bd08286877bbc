import type { Ref } from 'react';
import { TextInput as NativeTextInput, type TextInputProps } from 'react-native';

export type TextInputRef = NativeTextInput;

export function TextInput({ ref, ...props }: TextInputProps & { ref?: Ref<NativeTextInput> }) {
  return <NativeTextInput ref={ref} allowFontScaling={false} selectionColor="rgb(0, 96, 169)" {...props} />;
}
