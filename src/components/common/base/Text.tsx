import { Text as NativeText, type TextProps } from 'react-native';

/** Text doesn't grow with the phone's font setting, since prices would no longer fit. */
export function Text(props: TextProps) {
  return <NativeText allowFontScaling={false} suppressHighlighting {...props} />;
}
