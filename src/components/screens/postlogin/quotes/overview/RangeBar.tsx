import { useId } from 'react';
import { View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { Text } from '@/components/common/base/Text';
import { useLive } from '@/components/common/live/useLive';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { widthPer } from '@/utils/sizes';
import type { SymbolRecord } from '@/utils/symbols';
import { LivePrice, type PriceField } from './liveFigures';
import { placeInRange } from './overviewRules';

interface Range {
  symbol: SymbolRecord;
  low: PriceField;
  high: PriceField;
}

const MARKER = 8;
const BAR = 4;

/** Shows where the last price is between two others. */
export function RangeBar({ heading, ...range }: Range & { heading: string }) {
  const styles = useStyles(sheet);
  const { colorPalette } = useTheme();
  const gradient = useId();
  return (
    <View style={styles.range}>
      <Text style={styles.heading}>{heading}</Text>
      <View style={styles.ends}>
        {[range.low, range.high].map((field) => (
          <Text key={field} style={styles.end}>
            <LivePrice symbol={range.symbol} field={field} />
          </Text>
        ))}
      </View>
      <View style={styles.track}>
        <Svg width="100%" height={BAR}>
          <Defs>
            <LinearGradient id={gradient}>
              <Stop offset={0} stopColor={colorPalette.RED_TEXT} />
              <Stop offset={1} stopColor={colorPalette.GREEN} />
            </LinearGradient>
          </Defs>
          <Rect width="100%" height={BAR} rx={BAR / 2} fill={`url(#${gradient})`} />
        </Svg>
        <Marker {...range} />
      </View>
    </View>
  );
}

function Marker({ symbol, low, high }: Range) {
  const styles = useStyles(sheet);
  const translateX = useLive(symbol, (live) =>
    Math.round(placeInRange(live.LAST_TRADE_PRICE, live[low], live[high]) * (widthPer(90) - MARKER)),
  );
  return <View style={[styles.marker, { transform: [{ translateX }] }]} />;
}

const sheet = themedStyles((c) => ({
  range: { gap: 4 },
  heading: { ...TYPE.caption, color: c.SUB_TEXT },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  end: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  track: { height: MARKER, justifyContent: 'center' },
  marker: {
    position: 'absolute',
    width: MARKER,
    height: MARKER,
    borderRadius: MARKER / 2,
    borderWidth: 2,
    borderColor: '#FFFFFF',
    backgroundColor: '#000000',
    boxShadow: '0 0 2px #000000',
  },
}));
