import { memo } from 'react';
import type { TextProps } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { signOf } from './signOf';

interface SignedTextProps extends Omit<TextProps, 'children'> {
  /** Green above zero, red below. */
  value: number | string | undefined;
  /** The displayed text, if it isn't the value alone. */
  text?: string;
}

/** A change, a profit or a loss. */
export const SignedText = memo(function SignedText({
  value,
  text = String(value ?? ''),
  style,
  ...props
}: SignedTextProps) {
  const styles = useStyles(sheet);
  return (
    <Text {...props} style={[style, styles[signOf(value)]]}>
      {text}
    </Text>
  );
});

const sheet = themedStyles((c) => ({
  up: { color: c.GREEN },
  down: { color: c.RED_TEXT },
  none: { color: c.UNCHANGED },
}));
