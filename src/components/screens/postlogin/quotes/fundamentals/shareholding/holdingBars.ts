import type { Holder, ShareHoldEquity } from '../fundamentalsRecords';

/** From the bottom of a bar to its top. */
export const HOLDERS = ['promoters', 'fii', 'totalDii', 'others'] as const satisfies Holder[];

/** In percent of a bar's height. High enough for a label. */
const LOWEST = 10;
const HIGHEST = 70;
const FOURTH = 3;

export interface HoldingBar {
  period: string;
  segments: { holder: Holder; text: string; height: number }[];
}

/** Small holdings get a minimum height, by which the large ones are reduced. */
function heightsOf(percentages: number[]): number[] {
  const clamped = percentages.map((each) => Math.min(Math.max(each, LOWEST), HIGHEST));
  const total = clamped.reduce((sum, each) => sum + each, 0);
  if (total <= 100) return clamped;
  const raised = percentages.filter((each) => each < LOWEST).length;
  // The holdings add up to more than 100 percent.
  if (raised === 0) return clamped.map((each) => (each * 100) / total);
  const share = (total - 100) / (HOLDERS.length - raised);
  return clamped.map((each) => (each > LOWEST ? each - share : each));
}

/** One bar for each period. A period without all four numbers has no segments. */
export function holdingBars({ period: periods = [], diagram }: ShareHoldEquity): HoldingBar[] {
  return periods.map((period, column) => {
    const texts = HOLDERS.map((holder) => diagram?.[period]?.[holder] ?? '');
    const percentages = texts.map((text) => Number.parseInt(text, 10));
    if (percentages.some(Number.isNaN)) return { period, segments: [] };
    const heights = heightsOf(percentages);
    const segments = HOLDERS.map((holder, place) => ({
      holder,
      text: `${texts[place]}%`,
      height: (heights[place] ?? 0) + (column === FOURTH && holder === 'promoters' ? 0.5 : 0),
    }));
    return { period, segments };
  });
}
