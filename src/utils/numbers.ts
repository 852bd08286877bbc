/** Parses an amount with separators. NaN if the text is missing, or doesn't begin with a number. */
export function removeComma(text: string | undefined): number {
  return Number.parseFloat(String(text).replace(/,/g, ''));
}

/**
 * A price or an amount with Indian digit grouping: 12,34,567.89. What is no number shows as zero.
 * Runs for every price that arrives, hence no `Intl`.
 */
export function inrFormat(value: number | string | undefined, decimals = 2, integerOnly = false): string {
  const amount = typeof value === 'string' ? removeComma(value) : (value ?? 0);
  const text = (Number.isFinite(amount) ? amount : 0).toFixed(decimals);
  const point = decimals > 0 ? text.length - decimals - 1 : text.length;
  const whole = groupDigits(text.slice(0, point));
  return integerOnly ? whole : whole + text.slice(point);
}

/** Groups the last three digits, and those before them in pairs. */
function groupDigits(digits: string): string {
  const first = digits.startsWith('-') ? 1 : 0;
  let start = digits.length - 3;
  if (start <= first) return digits;
  let grouped = digits.slice(start);
  while (start > first) {
    const next = Math.max(start - 2, first);
    grouped = `${digits.slice(next, start)},${grouped}`;
    start = next;
  }
  return digits.slice(0, first) + grouped;
}

/** Rounds halves away from zero, even where the binary number is slightly less: 1.005 gives 1.01. */
export function roundTo(value: number, decimals: number): number {
  const scaled = Number((Math.abs(value) * 10 ** decimals).toFixed(6));
  const rounded = Math.round(scaled) / 10 ** decimals;
  return value < 0 && rounded > 0 ? -rounded : rounded;
}

const VOLUME_UNITS = [
  { from: 1e7, unit: 'Cr' },
  { from: 1e5, unit: 'L' },
  { from: 1e3, unit: 'K' },
] as const;

/** A volume in thousands, lakhs or crores, cut to one decimal. */
export function volumeParse(volume: number | string): string {
  const count = Math.trunc(removeComma(String(volume)));
  const step = VOLUME_UNITS.find(({ from }) => count >= from);
  if (!step || count >= 1e9) return String(volume);
  return `${Math.floor(count / (step.from / 10)) / 10}${step.unit}`;
}

/** Whether a typed price is short enough. Its pattern has been checked before. */
export function priceValidationSize(text: string, decimals: number, wholeDigits = 8): boolean {
  const [whole = '', fraction = ''] = text.split('.');
  return whole.length <= wholeDigits && fraction.length <= decimals;
}
