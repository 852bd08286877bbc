import { Text as NativeText, type TextProps } from 'react-native';

/** Sizes are the design's own: text doesn't grow with the phone's setting, or prices would leave their boxes. */
export function Text(props: TextProps) {
  return <NativeText allowFontScaling={false} suppressHighlighting {...props} />;
}
