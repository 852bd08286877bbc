import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';

export interface PickOneListProps<Key extends string> {
  title?: string;
  /** A `mark` is shown at the end of the row instead of the tick. */
  options: readonly { key: Key; label: string; mark?: ReactNode }[];
  chosen: Key | undefined;
  /** The chosen option can be picked again. */
  repicks?: boolean;
  onPick: (key: Key) => void;
}

/** A list of options with a tick at the chosen one, for a sheet. */
export function PickOneList<Key extends string>(props: PickOneListProps<Key>) {
  const { title, options, chosen, repicks, onPick } = props;
  const styles = useStyles(sheet);
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.list}>
      {title && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      {options.map(({ key, label, mark }, index) => (
        <Touchable
          key={key}
          accessibilityRole="radio"
          accessibilityState={{ checked: key === chosen }}
          disabled={key === chosen && !repicks}
          style={[styles.row, index > 0 && styles.line]}
          onPress={() => onPick(key)}
        >
          <Text style={[styles.label, key === chosen && styles.chosen]}>{label}</Text>
          {mark ?? (key === chosen && <Icon name="TickWatchlist" size={20} color={styles.chosen.color} />)}
        </Touchable>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  list: { width: '90%', alignSelf: 'center' },
  title: { paddingVertical: 12, ...TYPE.smallStrong, color: c.SUB_TEXT },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 12, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  label: { flex: 1, ...TYPE.body, color: c.POPUP_TEXT },
  chosen: { ...WEIGHT.medium, color: c.INDICATOR },
}));
