import type { TextProps } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { signOf } from './signOf';

interface SignedTextProps extends TextProps {
  /** Green above zero, red below. */
  value: number | string | undefined;
}

/** A change, a profit or a loss. */
export function SignedText({ value, style, ...props }: SignedTextProps) {
  const styles = useStyles(sheet);
  return <Text {...props} style={[style, styles[signOf(value)]]} />;
}

const sheet = themedStyles((c) => ({
  up: { color: c.GREEN },
  down: { color: c.RED_TEXT },
  none: { color: c.UNCHANGED },
}));
