import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

export const RESULTS = {
  placed: { title: 'Request Accepted', line: 'Withdrawal request has been placed' },
  cancelled: { title: 'Cancel Request', line: 'Fund withdrawal request has been cancelled' },
};

/** The result of a withdrawal, at the bottom of the screen. */
export function ResultBar({ kind }: { kind: keyof typeof RESULTS }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <Icon name="Success" size={36} color={(kind === 'placed' ? styles.placed : styles.line).color} />
      <View style={styles.texts}>
        <Text style={styles.title}>{RESULTS[kind].title}</Text>
        <Text style={styles.line}>{RESULTS[kind].line}</Text>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 90,
    gap: 14,
    paddingHorizontal: '5%',
    backgroundColor: c.MINE_SHAFT,
  },
  texts: { flex: 1 },
  placed: { color: c.GREEN_TXT },
  title: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  line: { ...TYPE.small, color: c.SUB_TEXT },
}));
