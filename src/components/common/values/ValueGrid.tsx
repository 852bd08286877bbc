import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

interface LabelledValue {
  label: string;
  /** An element is a text of its own, coloured or live; it inherits the grid's text style. */
  value: string | number | ReactElement | undefined;
}

interface ValueGridProps {
  /** Row by row; `false` leaves one out. */
  cells: readonly (LabelledValue | false)[];
  columns?: number;
  /** The last column ends at the right edge and those between are centred; otherwise all begin at their left. */
  spread?: boolean;
  style?: StyleProp<ViewStyle>;
}

const MISSING = '--';

/** Values, each under its label. */
export function ValueGrid({ cells, columns = 3, spread = true, style }: ValueGridProps) {
  const styles = useStyles(sheet);
  const alignment = (column: number) => {
    if (!spread || column === 0) return styles.left;
    return column === columns - 1 ? styles.right : styles.centre;
  };
  return (
    <View style={[styles.grid, style]}>
      {cells
        .filter((cell) => cell !== false)
        .map(({ label, value }, index) => (
          <View key={label} style={[styles.cell, { width: `${Math.floor(10_000 / columns) / 100}%` }]}>
            <Text style={[styles.label, alignment(index % columns)]}>{label}</Text>
            <Text style={[styles.value, alignment(index % columns)]}>
              {value === '' ? MISSING : (value ?? MISSING)}
            </Text>
          </View>
        ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  cell: { gap: 2 },
  left: { paddingRight: 4 },
  centre: { paddingHorizontal: 2, textAlign: 'center' },
  right: { paddingLeft: 4, textAlign: 'right' },
  label: { ...TYPE.caption, color: c.SUB_TEXT },
  value: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
