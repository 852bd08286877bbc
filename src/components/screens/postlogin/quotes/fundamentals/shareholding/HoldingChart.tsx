import { View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { moderateScale } from '@/utils/sizes';
import { HOLDERS, type HoldingBar } from './holdingBars';

const LEGEND = {
  promoters: { label: 'Promoters', color: 'BAR_BLUE' },
  fii: { label: 'FII', color: 'BAR_RED' },
  totalDii: { label: 'DII & MFF', color: 'BAR_GREEN' },
  others: { label: 'Others', color: 'BAR_GOLD' },
} as const;

const GRID = ['100%', '75%', '50%', '25%', '0%'];
const BARS = 210;
/** The width of the labels, here and in the table below. */
export const LABEL_WIDTH = 90;

export function HoldingChart({ bars }: { bars: readonly HoldingBar[] }) {
  const styles = useStyles(sheet);
  const { colorPalette } = useTheme();
  return (
    <View style={styles.chart}>
      <View style={styles.legend}>
        {HOLDERS.map((holder) => (
          <View key={holder} style={styles.key}>
            <View style={[styles.dot, { backgroundColor: colorPalette[LEGEND[holder].color] }]} />
            <Text style={styles.caption}>{LEGEND[holder].label}</Text>
          </View>
        ))}
      </View>
      <View style={styles.area}>
        <View style={styles.grid}>
          {GRID.map((label) => (
            <View key={label} style={styles.gridRow}>
              <Text style={[styles.caption, styles.gridLabel]}>{label}</Text>
              <Svg height={1} style={styles.dashes}>
                <Line
                  x2="100%"
                  y1={0.5}
                  y2={0.5}
                  strokeDasharray="5 3"
                  stroke={colorPalette.REPORT_PORTFOLIO_SEPERATOR}
                />
              </Svg>
            </View>
          ))}
        </View>
        {bars.map(({ period, segments }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
          <View key={place} style={styles.column}>
            {segments.length === 0 ? (
              <View style={styles.bar} />
            ) : (
              <View accessible role="img" accessibilityLabel={spoken(period, segments)} style={styles.bar}>
                {segments.map(({ holder, text, height }) => (
                  <View
                    key={holder}
                    style={[
                      styles.segment,
                      { height: `${height}%`, backgroundColor: colorPalette[LEGEND[holder].color] },
                    ]}
                  >
                    <Text numberOfLines={1} style={styles.share}>
                      {text}
                    </Text>
                  </View>
                ))}
              </View>
            )}
            <Text style={styles.period}>{period}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const spoken = (period: string, segments: HoldingBar['segments']) =>
  `${period}: ${segments.map(({ holder, text }) => `${LEGEND[holder].label} ${text}`).join(', ')}`;

const sheet = themedStyles((c) => ({
  chart: { paddingHorizontal: '5%', paddingTop: 20 },
  legend: { flexDirection: 'row', justifyContent: 'space-between' },
  key: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  caption: { ...TYPE.caption, color: c.INACTIVE_TAB_TEXT },
  area: { minHeight: 252, marginTop: 24, paddingBottom: 14, paddingLeft: LABEL_WIDTH, flexDirection: 'row' },
  grid: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: -TYPE.caption.lineHeight / 2,
    height: BARS + TYPE.caption.lineHeight,
    justifyContent: 'space-between',
  },
  gridRow: { flexDirection: 'row', alignItems: 'center' },
  gridLabel: { minWidth: 44 },
  dashes: { flex: 1 },
  column: { flex: 1, alignItems: 'center', gap: 8 },
  bar: { height: BARS, width: '92%', maxWidth: moderateScale(56), flexDirection: 'column-reverse' },
  segment: { alignItems: 'center', justifyContent: 'center' },
  share: { ...TYPE.captionStrong, color: c.WHITE_COLOR },
  period: { ...TYPE.caption, textAlign: 'center', color: c.HEADER_TEXT },
}));
