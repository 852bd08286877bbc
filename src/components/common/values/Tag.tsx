import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

/** A word in a thin frame. */
export function Tag({ text, color, borderColor }: { text: string; color?: string; borderColor?: string }) {
  const styles = useStyles(sheet);
  return (
    <Text
      style={[styles.tag, color !== undefined && { color }, borderColor !== undefined && { borderColor }]}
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
}));
