import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';

export interface FittedTextProps {
  /** How many the text has by its own line breaks. */
  lines?: number;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
}

/** For an amount: where room is short it gets smaller, since one that is broken or cut off reads as another. */
export function FittedText({ lines = 1, style, children }: FittedTextProps) {
  return (
    <Text numberOfLines={lines} adjustsFontSizeToFit style={[{ flexShrink: 1 }, style]}>
      {children}
    </Text>
  );
}
