import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { MISSING } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import { FittedText } from './FittedText';

interface LabelledValue {
  label: string;
  /** An element, such as a live price, gets the grid's text style. */
  value: string | number | ReactElement | undefined;
  /** For a value with a line break of its own. */
  lines?: number;
}

interface ValueGridProps {
  /** Row by row; `false` leaves one out. */
  cells: readonly (LabelledValue | false)[];
  columns?: number;
  /** Aligns the last column right and those between centred. Default: all left. */
  spread?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A grid of values with their labels above. */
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
        .map(({ label, value, lines }, index) => (
          <View key={label} style={[styles.cell, { width: `${Math.floor(10_000 / columns) / 100}%` }]}>
            <Text style={[styles.label, alignment(index % columns)]}>{label}</Text>
            <FittedText lines={lines} style={[styles.value, alignment(index % columns)]}>
              {value === '' ? MISSING : (value ?? MISSING)}
            </FittedText>
          </View>
        ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  cell: { gap: 2 },
  left: { marginRight: 6 },
  centre: { marginHorizontal: 3, textAlign: 'center' },
  right: { marginLeft: 6, textAlign: 'right' },
  label: { ...TYPE.caption, color: c.SUB_TEXT },
  value: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
