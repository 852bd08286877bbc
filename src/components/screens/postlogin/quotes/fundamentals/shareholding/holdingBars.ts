import type { Holder, ShareHoldEquity } from '../fundamentalsRecords';

/** From the bottom of a bar to its top. */
export const HOLDERS = ['promoters', 'fii', 'totalDii', 'others'] as const satisfies Holder[];

/** In percent of a bar's room. The lowest segment still holds its label. */
const LOWEST = 10;
const HIGHEST = 70;
const FOURTH = 3;

export interface HoldingBar {
  period: string;
  segments: { holder: Holder; text: string; height: number }[];
}

/** What the small holdings are drawn too high comes off the large ones. */
function heightsOf(percentages: number[]): number[] {
  const clamped = percentages.map((each) => Math.min(Math.max(each, LOWEST), HIGHEST));
  const total = clamped.reduce((sum, each) => sum + each, 0);
  if (total <= 100) return clamped;
  const raised = percentages.filter((each) => each < LOWEST).length;
  // The holdings themselves come to more than the whole.
  if (raised === 0) return clamped.map((each) => (each * 100) / total);
  const share = (total - 100) / (HOLDERS.length - raised);
  return clamped.map((each) => (each > LOWEST ? each - share : each));
}

/** One for each period; a period that lacks one of its four numbers has no segments. */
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
