import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface TagProps {
  text: string | undefined;
  color?: string;
  /** The background. With it, there is only a border if `borderColor` is set. */
  fill?: string;
  borderColor?: string;
}

/** A word with a thin border or a background. */
export function Tag({ text, color, fill, borderColor }: TagProps) {
  const styles = useStyles(sheet);
  return (
    <Text
      style={[
        styles.tag,
        color !== undefined && { color },
        fill !== undefined && [styles.filled, { backgroundColor: fill }],
        borderColor !== undefined && { borderColor },
      ]}
    >
      {text}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  tag: {
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: c.KEY_BORDER,
    ...TYPE.tag,
    color: c.SUB_TEXT,
  },
  filled: {
    flexShrink: 0,
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderColor: 'transparent',
    overflow: 'hidden',
  },
}));
