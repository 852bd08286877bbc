import { View } from 'react-native';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';

interface TrackProps {
  filled: boolean;
  /** The line to the next step. */
  line: 'solid' | 'dashed' | undefined;
}

/** The dot and line next to a step of a timeline. */
export function Track({ filled, line }: TrackProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.track}>
      <Icon name={filled ? 'MpinSelect' : 'MpinUnSelect'} size={12} color={styles.dot.color} />
      {line && (
        // iOS only draws dashed borders on all four sides, so this shows one side of such a box.
        <View style={styles.slit}>
          <View style={[styles.box, { borderStyle: line }]} />
        </View>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  track: { alignItems: 'center', gap: 4, paddingTop: 4 },
  dot: { color: c.INDICATOR },
  slit: { flex: 1, width: 1, overflow: 'hidden' },
  box: { flex: 1, width: 4, borderWidth: 1, borderColor: c.KEY_BORDER },
}));
