import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { type BarChart, barLength, FULL_BAR } from './fiiDiiCharts';

/** Horizontal bars: buying to the right of the axis, selling to the left. */
export function SignedBars({ chart: { figures, max } }: { chart: BarChart }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.chart}>
      {figures.map(({ label, value }, place) => {
        const length = barLength(value, max);
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the server may name two figures alike
          <View key={place} accessible style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <View style={styles.plot}>
              <View
                style={[styles.bar, length > 0 ? styles.bought : styles.sold, { width: Math.abs(length) }]}
              />
              <View style={styles.axis} />
            </View>
            <Text style={styles.value}>{value}</Text>
          </View>
        );
      })}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  chart: { paddingHorizontal: '5%', paddingVertical: 10 },
  row: { flexDirection: 'row', alignItems: 'center', height: 36 },
  label: { flex: 1, ...TYPE.small, color: c.SUB_TEXT },
  value: { flex: 1, textAlign: 'right', ...TYPE.smallStrong, color: c.HEADER_TEXT },
  plot: { width: 2 * FULL_BAR + 1, height: 36, alignItems: 'center' },
  axis: { flex: 1, width: 1, backgroundColor: c.KEY_BORDER },
  bar: { position: 'absolute', top: 12, height: 12 },
  bought: { left: FULL_BAR + 1, backgroundColor: c.GREEN },
  sold: { right: FULL_BAR + 1, backgroundColor: c.RED_BOX },
}));
