import { listOf } from '../engine/filterList';
import type { AllocationEntry, Grouping, PortfolioReportData, ReportHoldingRow } from '../reportRecords';

export interface Group extends AllocationEntry {
  holdings: ReportHoldingRow[];
}

/** A group with its first holdings, or another of its holdings. */
export type Line = { key: string } & ({ group: Group; expanded: boolean } | { holding: ReportHoldingRow });

/** So many fill any phone. They unfold together with their group, and the others are only drawn when they are near. */
export const FIRST_HOLDINGS = 12;

const recordsOf = <Item>(list: Item[] | undefined) => listOf(list).filter(Boolean);

/** One for each entry of the allocation, in its order; of two lists of holdings under one name the later. */
export function groupsOf(report: PortfolioReportData | undefined, grouping: Grouping): Group[] {
  const lists = recordsOf(report?.myHoldings?.[grouping]);
  const holdings = new Map(lists.map(({ type, holdingList }) => [type, holdingList]));
  return recordsOf(report?.allocation?.[grouping]).map((entry) => ({
    ...entry,
    holdings: recordsOf(holdings.get(entry.type)).filter(({ symObj }) => symObj),
  }));
}

/**
 * Of the list below the chart. The other holdings wait until the first ones have unfolded, or they would be seen in their
 * place.
 */
export function linesOf(
  groups: readonly Group[],
  expandedTypes: readonly string[],
  unfoldedTypes: readonly string[],
): Line[] {
  return groups.flatMap((group, place): Line[] => {
    const expanded = expandedTypes.includes(group.type);
    const others = expanded && unfoldedTypes.includes(group.type) ? group.holdings.slice(FIRST_HOLDINGS) : [];
    return [
      { key: `${place} ${group.type}`, group, expanded },
      ...others.map((holding, index) => ({ key: `${place}.${index}`, holding })),
    ];
  });
}

/** The percentage at which a bar would fill its track, so that even 100 leaves room. */
const FULL_TRACK = 140;

/** Invalid and negative values count as 0. */
const percentOf = ({ allocPercent }: AllocationEntry) =>
  Math.max(Number.parseFloat(String(allocPercent)) || 0, 0);

/** As a part of the track, from 0 to 1. Only whole percents count. */
export const barLength = (entry: AllocationEntry): number =>
  Math.min(Math.trunc(percentOf(entry)) / FULL_TRACK, 1);

/** Each entry's start and size as fractions of the ring. They always fill the ring, whatever their sum is. */
export function ringSegments(entries: readonly AllocationEntry[]): { start: number; size: number }[] {
  const whole = entries.reduce((total, entry) => total + percentOf(entry), 0);
  let end = 0;
  return entries.map((entry) => {
    const start = end;
    const size = whole > 0 ? percentOf(entry) / whole : 0;
    end += size;
    return { start, size };
  });
}
