import type { DayChart } from './InlineCharts';

/** Padding above and below, so that the line isn't cut. */
const INSET = 10;

interface ChartLine {
  /** The day's prices as an SVG path from edge to edge. */
  path: string;
  /** The height of the previous close, which is always inside the drawing. */
  closeY: number;
  risen: boolean;
}

export function chartLine(
  { dataPoints, prevClose }: DayChart,
  width: number,
  height: number,
): ChartLine | undefined {
  const last = dataPoints.at(-1);
  if (last === undefined) return undefined;
  const top = Math.max(prevClose, ...dataPoints);
  const bottom = Math.min(prevClose, ...dataPoints);
  const perPrice = top > bottom ? (height - 2 * INSET) / (top - bottom) : 0;
  const yOf = (price: number) => round(INSET + (top - price) * perPrice);
  const step = dataPoints.length > 1 ? width / (dataPoints.length - 1) : width;
  const points = dataPoints.map((price, index) => `${round(index * step)} ${yOf(price)}`);
  return { path: `M${points.join('L')}`, closeY: yOf(prevClose), risen: last > prevClose };
}

const round = (length: number) => Math.round(length * 10) / 10;
