import type { OrderAction } from '@/utils/orders';
import type { ResearchCall, ResearchCallGroup, ResearchCallsResponse } from './researchRecords';

/** The two sides of the toggle, or as many as the reply has. Fails on a call that names no instrument or no side. */
export function groupsOf({ researchData }: ResearchCallsResponse): Required<ResearchCallGroup>[] {
  return researchData.slice(0, 2).map(({ type, callRecords }) => {
    const calls = callRecords ?? [];
    if (!calls.every(({ symObj, orderAction }) => symObj && typeof orderAction === 'string'))
      throw new Error('A research call lacks its symbol or its side');
    return { type, callRecords: calls };
  });
}

/** None for any other word: such a call must not start an order. */
export function sideOf({ orderAction }: ResearchCall): OrderAction | undefined {
  return (['BUY', 'SELL'] as const).find((side) => side === orderAction.toUpperCase());
}
