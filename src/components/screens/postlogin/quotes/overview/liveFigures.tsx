import { Text } from '@/components/common/base/Text';
import { useLive } from '@/components/common/live/useLive';
import { useSubscription } from '@/components/common/live/useStreaming';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { laterPrice } from '@/services/streaming/liveFields';
import type { LiveValues } from '@/services/streaming/priceTable';
import { TYPE } from '@/utils/fonts';
import { inrFormat, volumeParse } from '@/utils/numbers';
import type { SymbolRecord } from '@/utils/symbols';
import { NO_FIGURE, premiumText } from './overviewRules';

export type PriceField = Extract<keyof LiveValues, `${string}_${'PRICE' | 'CIRCUIT' | 'HIGH' | 'LOW'}`>;

interface OfSymbol {
  symbol: SymbolRecord;
}

/** A text without styles of its own. Only this is rendered for a tick. */
function Live({ symbol, text }: OfSymbol & { text: (live: LiveValues) => string }) {
  return useLive(symbol, text);
}

export function LivePrice({ symbol, field }: OfSymbol & { field: PriceField }) {
  const text = ({ [field]: price }: LiveValues) =>
    price === undefined ? NO_FIGURE : inrFormat(price, Number(symbol.precision));
  return <Live symbol={symbol} text={text} />;
}

/** For a quantity that the feed hasn't sent. Until the symbol's first depth, that is 0. */
const noQuantity = (live: LiveValues) => (live.BEST_FIVE_BUY ? NO_FIGURE : '0');

function BestQuantity({ symbol, field }: OfSymbol & { field: 'BUY_QTY' | 'SELL_QTY' }) {
  const styles = useStyles(sheet);
  const quantity = useLive(symbol, (live) => live[field] ?? noQuantity(live));
  return <Text style={styles.quantity}>({quantity})</Text>;
}

export function BidAndAsk({ symbol }: OfSymbol) {
  const best = (side: 'BUY' | 'SELL') => (
    <Text>
      <LivePrice symbol={symbol} field={`${side}_PRICE`} />
      {'\n'}
      <BestQuantity symbol={symbol} field={`${side}_QTY`} />
    </Text>
  );
  return (
    <ValueGrid
      columns={4}
      spread={false}
      cells={[
        { label: 'Bid', value: best('BUY'), lines: 2 },
        { label: 'Ask', value: best('SELL'), lines: 2 },
        { label: 'ATP', value: <LivePrice symbol={symbol} field="AVERAGE_TRADED_PRICE" /> },
        {
          label: 'Volume',
          value: <Live symbol={symbol} text={(live) => volumeParse(live.VOLUME ?? noQuantity(live))} />,
        },
      ]}
    />
  );
}

const DAY_PRICES = [
  ['Pr. Close', 'CLOSE_PRICE'],
  ['Open', 'OPEN_PRICE'],
  ['Low', 'LOW_PRICE'],
  ['High', 'HIGH_PRICE'],
] as const;

export function DayPrices({ symbol }: OfSymbol) {
  const cells = DAY_PRICES.map(([label, field]) => ({
    label,
    value: <LivePrice symbol={symbol} field={field} />,
  }));
  return <ValueGrid columns={4} spread={false} cells={cells} />;
}

interface SpotProps extends OfSymbol {
  spot: SymbolRecord | undefined;
  /** The server's value, shown until the feed has sent both prices. */
  premium: string | undefined;
}

export function Spot(props: SpotProps) {
  const { spot } = props;
  useSubscription([spot]);
  const price = spot && (
    <Live
      symbol={spot}
      text={(live) => live.LAST_TRADE_PRICE?.toFixed(Number(spot.precision)) ?? NO_FIGURE}
    />
  );
  return (
    <ValueGrid
      columns={2}
      spread={false}
      cells={[
        { label: 'Spot Price', value: price ?? NO_FIGURE },
        { label: 'Premium %', value: <Premium {...props} /> },
      ]}
    />
  );
}

function Premium({ symbol, spot, premium }: SpotProps) {
  const spotPrice = useLive(spot, (live) => laterPrice(live, spot)?.ltp);
  const text = useLive(symbol, (live) =>
    premiumText(live.LAST_TRADE_PRICE, spotPrice, Number(spot?.precision)),
  );
  return text ?? (premium || NO_FIGURE);
}

const sheet = themedStyles((c) => ({ quantity: { ...TYPE.caption, color: c.SUB_TEXT } }));
