import { useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ChartExpanded } from '@/components/common/trading/chart/ChartExpanded';
import { ChartFrame } from '@/components/common/trading/chart/ChartFrame';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { heightPer } from '@/utils/sizes';
import { eventNames } from '@/utils/symbols';
import type { ShownQuote } from '../shownQuote';
import { useStartOrder } from '../useStartOrder';

/** The small chart. A press opens the full one, except on its bottom strip, which the chart page handles itself. */
export function OverviewChart({ quote: { symbol, details, listing } }: { quote: ShownQuote }) {
  const styles = useStyles(sheet);
  const startOrder = useStartOrder();
  const [expanded, setExpanded] = useState(false);
  const source = { chartIQURL: details.chartIQURL, chartReqObj: listing.chartReqObj };
  const expand = () => {
    setExpanded(true);
    logAnalyticsEvent(ANALYTICS_IDS.QUOTE_CHART_MAX, eventNames(symbol));
  };
  return (
    <View style={styles.box}>
      <ChartFrame source={source} streams={expanded ? undefined : symbol} />
      <Touchable accessibilityLabel="Expand chart" style={styles.cover} onPress={expand}>
        <Picture name="ExpandFullScreen2" size={20} />
      </Touchable>
      {expanded && (
        <ChartExpanded
          source={source}
          streams={symbol}
          sides={listing.orderAction ?? []}
          onClose={() => setExpanded(false)}
          onOrder={(side) => startOrder(symbol, side)}
        />
      )}
    </View>
  );
}

const sheet = themedStyles(() => ({
  box: { height: heightPer(45) },
  cover: { position: 'absolute', top: 0, width: '100%', height: heightPer(38), padding: 20 },
}));
