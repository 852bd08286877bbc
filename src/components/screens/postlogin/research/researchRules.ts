import type { OrderAction } from '@/utils/orders';
import type { ResearchCall, ResearchCallGroup, ResearchCallsResponse } from './researchRecords';

/** The groups of the toggle, at most two. Throws if a call has no instrument or no side. */
export function groupsOf({ researchData }: ResearchCallsResponse): Required<ResearchCallGroup>[] {
  return researchData.slice(0, 2).map(({ type, callRecords }) => {
    const calls = callRecords ?? [];
    if (!calls.every(({ symObj, orderAction }) => symObj && typeof orderAction === 'string'))
      throw new Error('A research call lacks its symbol or its side');
    return { type, callRecords: calls };
  });
}

/** Undefined for any other word: such a call must not open the order pad. */
export function sideOf({ orderAction }: ResearchCall): OrderAction | undefined {
  return (['BUY', 'SELL'] as const).find((side) => side === orderAction.toUpperCase());
}
