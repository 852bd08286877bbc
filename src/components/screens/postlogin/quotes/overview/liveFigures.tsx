import { useLive } from '@/components/common/live/useLive';
import { useSubscription } from '@/components/common/live/useStreaming';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import type { LiveValues } from '@/services/streaming/priceTable';
import { inrFormat, volumeParse } from '@/utils/numbers';
import type { SymbolRecord } from '@/utils/symbols';
import { NO_FIGURE, premiumText } from './overviewRules';

export type PriceField = Extract<keyof LiveValues, `${string}_${'PRICE' | 'CIRCUIT' | 'HIGH' | 'LOW'}`>;

interface OfSymbol {
  symbol: SymbolRecord;
}

/** Bare text, which takes the look of the text around it and is all that a tick redraws. */
function Live({ symbol, text }: OfSymbol & { text: (live: LiveValues) => string }) {
  return useLive(symbol, text);
}

function priceText(price: number | undefined, { precision }: SymbolRecord): string {
  return price === undefined ? NO_FIGURE : inrFormat(price, Number(precision));
}

export function LivePrice({ symbol, field }: OfSymbol & { field: PriceField }) {
  return useLive(symbol, (live) => priceText(live[field], symbol));
}

export function BidAndAsk({ symbol }: OfSymbol) {
  const best = (side: 'BUY' | 'SELL') => (
    <Live
      symbol={symbol}
      text={(live) => `${priceText(live[`${side}_PRICE`], symbol)}\n(${live[`${side}_QTY`] ?? 0})`}
    />
  );
  return (
    <ValueGrid
      columns={4}
      cells={[
        { label: 'Bid', value: best('BUY') },
        { label: 'Ask', value: best('SELL') },
        { label: 'ATP', value: <LivePrice symbol={symbol} field="AVERAGE_TRADED_PRICE" /> },
        { label: 'Volume', value: <Live symbol={symbol} text={(live) => volumeParse(live.VOLUME ?? 0)} /> },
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
  return <ValueGrid columns={4} cells={cells} />;
}

interface SpotProps extends OfSymbol {
  spot: SymbolRecord | undefined;
  /** The server's, shown until both prices have arrived. */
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
      cells={[
        { label: 'Spot Price', value: price ?? NO_FIGURE },
        { label: 'Premium %', value: <Premium {...props} /> },
      ]}
    />
  );
}

function Premium({ symbol, spot, premium }: SpotProps) {
  const spotPrice = useLive(spot, (live) => live.LAST_TRADE_PRICE);
  const text = useLive(symbol, (live) =>
    premiumText(live.LAST_TRADE_PRICE, spotPrice, Number(spot?.precision)),
  );
  return text ?? (premium || NO_FIGURE);
}
