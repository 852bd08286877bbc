import type { ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';

export interface FittedTextProps extends Pick<TextProps, 'accessibilityRole'> {
  /** The number of lines that the text itself has. */
  lines?: number;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
}

/**
 * A text that shrinks to fit, for names and amounts, which could be misread if they were wrapped or cut. It measures
 * its room after each change, which is too slow for the figures of dense tables and live rows: use `fitting` there.
 */
export function FittedText({ lines = 1, style, children, ...props }: FittedTextProps) {
  return (
    <Text {...props} numberOfLines={lines} adjustsFontSizeToFit style={[{ flexShrink: 1 }, style]}>
      {children}
    </Text>
  );
}
