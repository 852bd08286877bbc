import { View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { AllocationEntry } from '../reportRecords';
import { barLength, ringSegments } from './allocation';

interface ChartProps {
  entries: readonly AllocationEntry[];
}

export function SectorBars({ entries }: ChartProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bars}>
      {entries.map((entry, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the server may name two entries alike
        <View key={place}>
          <View style={styles.labels}>
            <Text style={styles.name}>{entry.type}</Text>
            <Text style={styles.percent}>{figures`${entry.allocPercent}%`}</Text>
          </View>
          <View style={styles.track} />
          <View style={[styles.bar, { width: `${100 * barLength(entry)}%` }]} />
        </View>
      ))}
    </View>
  );
}

const AREA = 160;
const OUTER_RADIUS = 70;
const INNER_RADIUS = 35;
const RADIUS = (OUTER_RADIUS + INNER_RADIUS) / 2;
const TURN = 2 * Math.PI * RADIUS;

/** By position. All further ones are grey. */
const COLOURS = ['RED_TEXT', 'BLUE', 'MUSTARD', 'GREEN_1'] as const;

/** Each segment is one dash of a thick circle, which runs clockwise from three o'clock. */
export function MarketCapRing({ entries }: ChartProps) {
  const styles = useStyles(sheet);
  const { colorPalette } = useTheme();
  const colourAt = (place: number) => colorPalette[COLOURS[place] ?? 'GREY40_SILVER'];
  return (
    <View style={styles.ring}>
      <Svg aria-hidden width={AREA} height={AREA}>
        {ringSegments(entries).map(({ start, size }, place) => (
          <Circle
            // biome-ignore lint/suspicious/noArrayIndexKey: as its entry
            key={place}
            cx={AREA / 2}
            cy={AREA / 2}
            r={RADIUS}
            fill="none"
            stroke={colourAt(place)}
            strokeWidth={OUTER_RADIUS - INNER_RADIUS}
            strokeDasharray={[size * TURN, TURN]}
            strokeDashoffset={(1 + size - start) * TURN}
          />
        ))}
      </Svg>
      <View style={styles.legend}>
        {entries.map(({ type, allocPercent }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: as its entry
          <View key={place} style={styles.legendRow}>
            <View style={[styles.square, { backgroundColor: colourAt(place) }]} />
            <Text style={styles.name}>
              <Text style={styles.percent}>{figures`${allocPercent}%  `}</Text>
              {type}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bars: { gap: 14 },
  labels: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginBottom: 6 },
  name: { flexShrink: 1, ...TYPE.small, color: c.REPORT_PORTFOLIO_TEXT },
  percent: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
  track: { height: 1, backgroundColor: c.REPORT_PORTFOLIO_SEPERATOR },
  bar: { height: 2, marginTop: -1.5, backgroundColor: c.REPORT_ALLOCATION_SWITCH },
  ring: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  legend: { flex: 1, gap: 12 },
  legendRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  square: { width: 15, height: 15 },
}));
