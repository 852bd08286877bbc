import { SCREEN_ID } from '@/constants/screens';

/** Market segments of the price feed. "BSECDS" must be before "BSE", which it contains. */
const SEGMENTS = [
  ['NSE', '1'],
  ['BSECDS', '38'],
  ['BSE', '3'],
  ['NFO', '2'],
  ['MCX', '5'],
  ['NCDEX', '7'],
  ['CDS', '13'],
] as const;

const DERIVATIVES = [
  ['FUT', 'future'],
  ['OPT', 'option'],
] as const;

const EQUITIES = [
  ['NSE', 'equity'],
  ['BSE', 'equity'],
] as const;

const CLICK_ACTIONS = [
  ['MNU_ALERTS', SCREEN_ID.ALERT_BASE],
  ['HOMEPAGE', SCREEN_ID.WATCHLIST],
  ['ORDERBOOK', SCREEN_ID.ORDERS_BASE],
  ['RESEARCH', SCREEN_ID.RESEARCH],
  ['PORTFOLIO', SCREEN_ID.PORTFOLIO_BASE],
] as const;

/** The value of the first code that the text contains; an empty text when there is none. */
function firstContained<Value extends string>(
  table: readonly (readonly [code: string, value: Value])[],
  text: string,
): Value | '' {
  return table.find(([code]) => text.includes(code))?.[1] ?? '';
}

/** The feed's segment of an exchange. */
export function segmentId(exchange: string) {
  return firstContained(SEGMENTS, exchange);
}

/** The exchange of one of the feed's segments. */
export function streamSymData(segment: string) {
  return SEGMENTS.find(([, id]) => id === segment)?.[0] ?? '';
}

/**
 * The kind of instrument that a unique description tells. Only its first part says FUT or OPT: a company's name may
 * too.
 */
export function asset(name: string) {
  const [instrument = ''] = name.split('_');
  return firstContained(DERIVATIVES, instrument) || firstContained(EQUITIES, name);
}

/** The screen that a tapped notification opens. */
export function alertClickActionValue(clickAction: string) {
  return firstContained(CLICK_ACTIONS, clickAction);
}
