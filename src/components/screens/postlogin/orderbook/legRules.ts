import { removeComma } from '@/utils/numbers';
import type { BracketCoverDetails, OrderLeg } from './orderBookRecords';

interface Value {
  label: string;
  value: string | undefined;
}

export interface ShownLeg {
  leg: OrderLeg;
  name: string;
  /** Fills its dot on the timeline. */
  reached: boolean;
  /** Row by row. */
  values: Value[][];
}

const isExecuted = (leg: OrderLeg) => leg.dispStatus === 'EXECUTED';
const nameOf = (leg: OrderLeg) => leg.dispLegOrderType?.toUpperCase() ?? '';

function values(texts: Record<string, string | undefined>): Value[] {
  return Object.entries(texts).map(([label, value]) => ({ label, value }));
}

function worthOf(leg: OrderLeg) {
  return { 'Order Value': leg.orderValue, ...(isExecuted(leg) && { 'Traded Value': leg.tradedValue }) };
}

const trading =
  (exchangeTime: string) =>
  (leg: OrderLeg): ShownLeg => ({
    leg,
    name: nameOf(leg),
    reached: true,
    values: [
      values({ 'Avg. Price': leg.avgPrice, 'Traded Value': leg.tradedValue, 'Order Value': leg.orderValue }),
      values({ 'Order ID': leg.orderID, 'Order Time': leg.dispOrderTime, [exchangeTime]: leg.exchOrderTime }),
    ],
  });

/** In the order in which they are shown. */
const KINDS: Record<string, (leg: OrderLeg) => ShownLeg> = {
  'MAIN ORDER': trading('Exch.Ord.Time'),
  'SQUARE OFF ORDER': trading('Exch.Ord. Time'),
  'TARGET ORDER': (leg) => ({
    leg,
    name: nameOf(leg),
    reached: isExecuted(leg),
    values: [values({ 'Target Price': leg.profitPrice, ...worthOf(leg) })],
  }),
  'STOPLOSS ORDER': (leg) => ({
    leg,
    name: leg.dispLegOrderType ? 'STOP LOSS ORDER' : '',
    reached: isExecuted(leg),
    values: [
      values({
        'S/L Price': leg.slPrice,
        'Trigger Price': leg.slTrigPrice,
        ...(leg.trailingSl && { 'Trailing S/L': leg.trailingSl }),
      }),
      values(worthOf(leg)),
    ],
  }),
};

const legsOf = ({ legOrderDetails, cancelledOrderDetails }: BracketCoverDetails): OrderLeg[] => [
  ...(legOrderDetails ?? []),
  ...(cancelledOrderDetails ?? []),
];

const legOf = (details: BracketCoverDetails, kind: string) =>
  legsOf(details).find(({ legOrderType }) => legOrderType === kind);

const ENDED: readonly unknown[] = ['EXECUTED', 'CANCELLED', 'REJECTED'];

/**
 * Whether only its position is left: the main order is filled, or was in part before the rest was cancelled, and no leg
 * has closed it.
 */
export function isOnlyPosition(details: BracketCoverDetails | undefined): boolean {
  const main = details && legOf(details, 'MAIN ORDER');
  if (!main) return false;
  const others = legsOf(details).filter((leg) => leg !== main);
  if (others.some(isExecuted) && others.every(({ dispStatus }) => ENDED.includes(dispStatus))) return false;
  return isExecuted(main) || (main.dispStatus === 'CANCELLED' && removeComma(main.tradedValue) > 0);
}

/** The active or the cancelled legs. The main order is always listed with the active ones. */
export function shownLegs(details: BracketCoverDetails, cancelled: boolean): ShownLeg[] {
  return Object.entries(KINDS).flatMap(([kind, show]) => {
    const leg = legOf(details, kind);
    const isCancelled = kind !== 'MAIN ORDER' && leg?.dispStatus === 'CANCELLED';
    return leg && isCancelled === cancelled ? [show(leg)] : [];
  });
}
