import type { QuoteDetails } from '@/services/quotes/quoteCalls';
import type { FnoOverview } from '../quoteRecords';

export const NO_FIGURE = '--.--';

type Flags = Pick<QuoteDetails, 'isFNO' | 'isCommodity' | 'isCurrency' | 'applicableTabs'>;

/** The optional sections of the overview. */
export function sectionsOf({ isFNO, isCommodity, isCurrency, applicableTabs }: Flags) {
  const offers = (flag: keyof Flags['applicableTabs']) => applicableTabs[flag] === 'true';
  const isContract = [isFNO, isCommodity, isCurrency].includes('true');
  const commodity = isCommodity === 'true' && offers('showDetailQuote');
  const derivative = isFNO === 'true' || isCurrency === 'true' || commodity;
  const traded = !offers('showOnlyOHLC');
  return {
    isContract,
    spot: derivative && traded,
    bidAndAsk: traded,
    yearRange: traded && !(isContract && offers('showDetailQuote')),
    circuit: traded,
    derivative,
    commodity,
    stockAlerts: offers('stockAlert'),
    events: offers('events'),
    keyStats: offers('keyStats'),
  };
}

type Cell = [label: string, value: string | undefined];

const cells = (row: (Cell | false)[]) =>
  row.filter((cell) => cell !== false).map(([label, value]) => ({ label, value: value || NO_FIGURE }));

/** The rows of a contract's figures. */
export function contractRows(flags: Flags, figures: FnoOverview, lotSize: string | undefined) {
  const fno = flags.isFNO === 'true';
  const currency = flags.isCurrency === 'true';
  const rollOver: Cell = ['Roll Over%', figures.rollover];
  const rows = [
    cells([
      ['Oi', figures.oi],
      ['Oi Chg', figures.oiChg],
      ['Oi Chg %', figures.oiPerChg],
      !currency && rollOver,
    ]),
    cells([
      currency && rollOver,
      ['Roll Over Cost', figures.rolloverCost],
      fno ? ['PCR', figures.pcr] : flags.isCommodity === 'true' && ['Delivery Units', figures.delUnits],
      fno ? ['Implied Volatility', figures.impVolatility] : ['Lot Size', lotSize],
    ]),
  ];
  if (!sectionsOf(flags).commodity) return rows;
  return [
    ...rows,
    cells([
      ['Max.Order Size', figures.maxOrderSize],
      ['Tender Open', figures.tenderOpen],
      ['Tender Close', figures.tenderClose],
    ]),
    cells([
      ['Contract Start', figures.contractStart],
      ['Contract End', figures.contractEnd],
    ]),
  ];
}

/** From 0 at the low end to 1 at the high end. 0 without a range. */
export function placeInRange(price = 0, low = 0, high = 0): number {
  return high > low ? Math.min(1, Math.max(0, (price - low) / (high - low))) : 0;
}

/** By how many percent a contract's price is above its underlying's, both rounded to paise. */
export function premiumText(price: number | undefined, spot: number | undefined, decimals: number) {
  const base = Number(spot?.toFixed(2));
  if (price === undefined || !base) return undefined;
  return (((Number(price.toFixed(2)) - base) / base) * 100).toFixed(decimals);
}
