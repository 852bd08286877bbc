import { removeComma } from '@/utils/numbers';
import { ALL } from './dataCalls';
import type { FiiDiiAllRecord, FiiDiiRecord, FiiDiiSeriesRecord } from './dataRecords';

export interface BarChart {
  figures: { label: string; value: string | undefined }[];
  /** The value of a bar of full length. */
  max: number;
}

export interface FiiDiiChart extends BarChart {
  /** Both only set for all categories, which have one chart per date. */
  date?: string;
  recordDate?: string;
}

export const FULL_BAR = 65;

const CATEGORIES = [
  ['FII CASH', 'fiiCash'],
  ['DII CASH', 'diiCash'],
  ['FII FUTURE', 'fiiFuture'],
  ['FII OPTION', 'fiiOption'],
] as const;

const amountOf = (text: string | undefined) => removeComma(String(text)) || 0;

/** All categories: one chart per date. One category: a single chart over all dates. */
export function fiiDiiCharts(records: readonly FiiDiiRecord[], category: string): FiiDiiChart[] {
  if (category === ALL) {
    return (records as FiiDiiAllRecord[]).map((record) => ({
      date: record.date,
      recordDate: record.recordDate,
      figures: CATEGORIES.map(([label, field]) => ({ label, value: record[field] })),
      max: Math.abs(amountOf(record.maxValue)),
    }));
  }
  const figures = (records as FiiDiiSeriesRecord[]).map(({ date, value }) => ({ label: date, value }));
  const max = Math.max(...figures.map(({ value }) => Math.abs(amountOf(value))));
  return figures.length > 0 ? [{ figures, max }] : [];
}

/** Negative for a bar to the left. 0 if the scale is missing. */
export function barLength(value: string | undefined, max: number): number {
  return max > 0 ? FULL_BAR * Math.max(-1, Math.min(1, amountOf(value) / max)) : 0;
}
