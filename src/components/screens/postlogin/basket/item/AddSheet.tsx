import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { useLive } from '@/components/common/live/useLive';
import { useSubscription } from '@/components/common/live/useStreaming';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { priceTexts } from '@/services/streaming/liveFields';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** A sheet with a symbol, its price, and buttons to add it as BUY or SELL. */
export function AddSheet({ symbol, onAdd }: { symbol: SymbolRecord; onAdd: (side: OrderAction) => void }) {
  const styles = useStyles(sheet);
  useSubscription([symbol], 'depth');
  const { compName, symDetails2, exch } = symbol;
  return (
    <View style={styles.column}>
      <View style={styles.head}>
        {compName === symDetails2 ? (
          <Text style={[styles.grown, styles.name]}>
            {symbol.symbol} <Text style={styles.detail}>{exch}</Text>
          </Text>
        ) : (
          <View style={styles.grown}>
            <Text style={styles.name}>{compName}</Text>
            <Text style={styles.detail}>{`${symbol.symbol}  ${exch}`}</Text>
            <Text style={styles.detail}>{symDetails2}</Text>
          </View>
        )}
        <Price symbol={symbol} />
      </View>
      <View style={styles.buttons}>
        <Button tone="sell" label="ADD SELL" style={styles.grown} onPress={() => onAdd('SELL')} />
        <Button tone="buy" label="ADD BUY" style={styles.grown} onPress={() => onAdd('BUY')} />
      </View>
    </View>
  );
}

function Price({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { ltp, change, changePercent } = useLive(symbol, (live) =>
    priceTexts(
      {
        ltp: live.LAST_TRADE_PRICE ?? 0,
        change: live.CHANGE ?? 0,
        changePercent: live.CHANGE_PERCENTAGE ?? 0,
      },
      Number(symbol.precision),
    ),
  );
  return (
    <View style={styles.price}>
      <Text style={styles.name}>{ltp}</Text>
      <SignedText value={change} text={`${change} (${changePercent}%)`} style={TYPE.caption} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center', gap: 16, paddingTop: 8, paddingBottom: 20 },
  head: { flexDirection: 'row', gap: 12 },
  grown: { flex: 1 },
  name: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  price: { alignItems: 'flex-end' },
  buttons: {
    flexDirection: 'row',
    gap: 25,
    paddingTop: 16,
    borderTopWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
}));
