import { removeComma } from '@/utils/numbers';
import { ALL } from './dataCalls';
import type { FiiDiiAllRecord, FiiDiiRecord, FiiDiiSeriesRecord } from './dataRecords';

export interface BarChart {
  figures: { label: string; value: string | undefined }[];
  /** What a bar of full length stands for. */
  max: number;
}

export interface FiiDiiChart extends BarChart {
  /** Both only for the charts of all categories, of which each date has one. */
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

/** For all categories a chart for each date; for one category a single chart over the dates. */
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

/** Below zero for a bar to the left. Without a scale there is no bar. */
export function barLength(value: string | undefined, max: number): number {
  return max > 0 ? FULL_BAR * Math.max(-1, Math.min(1, amountOf(value) / max)) : 0;
}
