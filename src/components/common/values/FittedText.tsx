import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';

export interface FittedTextProps {
  /** The number of lines that the text itself has. */
  lines?: number;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
}

/**
 * For an amount or a contract's name: where room is short it gets smaller, since one that is broken or cut off reads
 * as another. It measures its room, and again whenever its text changes: in the cells of a dense table and the rows
 * of a ticking list, use `fitting`.
 */
export function FittedText({ lines = 1, style, children }: FittedTextProps) {
  return (
    <Text numberOfLines={lines} adjustsFontSizeToFit style={[{ flexShrink: 1 }, style]}>
      {children}
    </Text>
  );
}
