import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useLive } from '@/components/common/live/useLive';
import { usePrices } from '@/components/common/live/usePrices';
import { useOnShown } from '@/components/common/screen/useOnShown';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { DepthTable } from '@/components/common/trading/depth/DepthTable';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';
import { eventNames, type SymbolRecord } from '@/utils/symbols';
import { QuotePage } from '../collapsing';
import { useStartOrder } from '../useStartOrder';

export function QuoteDepth({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { withPrices } = usePrices();
  const startOrder = useStartOrder();
  useOnShown(() =>
    logAnalyticsEvent(ANALYTICS_IDS.QUOTE_DEPTH, { ...eventNames(symbol), ltp: withPrices(symbol).ltp }),
  );
  const order = (price: number, side: OrderAction) => {
    startOrder(symbol, side, price);
    logAnalyticsEvent(ANALYTICS_IDS.QUOTE_DEPTH, eventNames(symbol));
  };
  return (
    <QuotePage>
      <View style={styles.table}>
        <DepthTable symbol={symbol} look="page" onPick={order} />
      </View>
      <View style={styles.times}>
        <Time label="Last Traded Time    :" symbol={symbol} field="LAST_TRADE_TIME" />
        <Time label="Last Updated Time :" symbol={symbol} field="LAST_UPDATE_TIME" />
      </View>
    </QuotePage>
  );
}

interface TimeProps {
  label: string;
  symbol: SymbolRecord;
  field: 'LAST_TRADE_TIME' | 'LAST_UPDATE_TIME';
}

function Time({ label, symbol, field }: TimeProps) {
  const styles = useStyles(sheet);
  const time = useLive(symbol, (live) => live[field]);
  return (
    <View style={styles.time}>
      <Text style={styles.text}>{label}</Text>
      <Text style={styles.text}>{time}</Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  // Its top border must coincide with that of the tabs.
  table: { marginTop: -1 },
  times: { gap: 8, paddingVertical: 16, paddingHorizontal: 12 },
  time: { flexDirection: 'row', justifyContent: 'space-between' },
  text: { ...TYPE.caption, color: c.SUB_TEXT },
}));
