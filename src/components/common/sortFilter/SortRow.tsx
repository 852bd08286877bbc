import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, type IconName, Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/constants/fonts';
import type { SortKey } from './sortFilterChoice';

type MarkPair = readonly [ascending: IconName, descending: IconName];

/** By the name under which a key is shown. */
export type SortMarks = Readonly<Record<string, MarkPair>>;

const MARKS: SortMarks = {
  Alphabetically: ['AlphabeticallyUP', 'AlphabeticallyDown'],
  'Profit & Loss': ['PercentageUP', 'PercentageDown'],
  'Profit & Loss - absolute': ['PercentageUP', 'PercentageDown'],
  'Profit & Loss - percentage': ['AbsoluteUP', 'AbsoluteDown'],
  Date: ['DateUP', 'DateDown'],
};

/** Bars that grow: for quantities, values, tax and whatever else the server may offer. */
const NEUTRAL: MarkPair = ['QuantityUP', 'QuantityDown'];

interface SortRowProps {
  sortKey: SortKey;
  /** Undefined while the list isn't sorted by this key. */
  order: string | undefined;
  twoWay: boolean;
  marks?: SortMarks;
  onPress: () => void;
}

export function SortRow({ sortKey: { dispName, type }, order, twoWay, marks, onPress }: SortRowProps) {
  const styles = useStyles(sheet);
  const { color } = order ? styles.active : styles.label;
  const [up, down] = marks?.[dispName] ?? MARKS[dispName] ?? NEUTRAL;
  const ascending = order === 'Ascending';
  return (
    <Touchable
      accessibilityLabel={order ? `${dispName}, ${order}` : dispName}
      accessibilityState={{ selected: !!order }}
      style={styles.row}
      onPress={onPress}
    >
      <Text style={[styles.label, !!order && styles.active]}>{dispName}</Text>
      {twoWay ? (
        <View style={styles.direction}>
          {type === 'date' ? (
            <Picture name="CalendarImg" size={18} color={color} />
          ) : (
            <Text style={[styles.letters, { color }]}>{ascending ? 'A-Z' : 'Z-A'}</Text>
          )}
          <Picture name={ascending ? 'ArrowDown' : 'ArrowUp'} size={18} color={color} />
        </View>
      ) : (
        <Icon name={order === 'Descending' ? down : up} color={color} />
      )}
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 12 },
  label: { flex: 1, ...TYPE.body, color: c.FA_SUBTXT },
  active: { ...WEIGHT.bold, color: c.TAB_ACTIVE_3 },
  direction: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  letters: TYPE.smallStrong,
}));
