import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

/** For the sheet of a row that has left its list: why its buttons are disabled. */
export function GoneNote({ isGone }: { isGone: boolean }) {
  const styles = useStyles(sheet);
  return isGone ? (
    <Text role="status" style={styles.note}>
      This is no longer in the list. What you see here is out of date.
    </Text>
  ) : null;
}

const sheet = themedStyles((c) => ({
  note: { paddingHorizontal: 20, textAlign: 'center', ...TYPE.smallStrong, color: c.RED_TEXT },
}));
