import { feedTime } from '@sandbox/feed/records';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { formatTime } from '@/utils/dates';
import { inrFormat } from '@/utils/numbers';

/** Price and change as the market lists write them: only `change` carries the sign. */
export function pricesOf(market: Market, instrument: Instrument) {
  const { lastPrice, change, changePercent } = market.quote(instrument);
  return {
    ltp: inrFormat(lastPrice, instrument.precision),
    change: change.toFixed(instrument.precision),
    changePercent: Math.abs(changePercent).toFixed(2),
  };
}

export function pricedRow(market: Market, instrument: Instrument) {
  return { symObj: symbolRecord(instrument), ...pricesOf(market, instrument) };
}

/** A list without rows is refused. */
export function some<Row>(rows: Row[]): Row[] {
  return rows.length > 0 ? rows : refuse(ERROR_INFOID.NO_DATA, 'No data available');
}

/** When a list was made. */
export const asOfNow = (market: Market): string => formatTime(feedTime(market.clock()));
