import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

/** The error under a form. Its line is always reserved. */
export function FormError({ text }: { text: string }) {
  const styles = useStyles(sheet);
  return (
    <Text role={text ? 'alert' : undefined} style={styles.line}>
      {text}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  line: {
    minHeight: 48,
    marginTop: 12,
    paddingBottom: 8,
    textAlign: 'center',
    ...TYPE.small,
    color: c.TEXT_ERROR,
  },
}));
