import { VALIDATIONS } from '@/constants/validations';

/** The texts of the three boxes for a date of birth. */
export interface BirthDate {
  day: string;
  month: string;
  year: string;
}

export type Box = keyof BirthDate;

export const NO_DATE: BirthDate = { day: '', month: '', year: '' };
export const LENGTHS: Readonly<Record<Box, number>> = { day: 2, month: 2, year: 4 };
export const BOXES = ['day', 'month', 'year'] as const;

const HIGHEST = { day: 31, month: 12 };
const EARLIEST_YEAR = 1900;

/** The result of a keystroke: the new texts, and what happens next. */
interface Step {
  date: BirthDate;
  next?: Box | 'check';
}

export function typeInto(date: BirthDate, box: Box, text: string, today: Date): Step {
  if (text !== '' && !isPossible(box, text)) return { date };
  const typed = { ...date, [box]: text };
  if (text.length < LENGTHS[box]) return { date: typed };
  if (box === 'year') {
    const known = Number(text) >= EARLIEST_YEAR && Number(text) <= today.getFullYear();
    return known ? { date: typed, next: 'check' } : { date: { ...date, year: '' } };
  }
  const following = box === 'day' ? 'month' : 'year';
  return { date: typed, next: date[following] === '' ? following : 'check' };
}

/** The keyboard's done key. */
export function finish(date: BirthDate, box: Box, today: Date): Step {
  const text = date[box];
  if (text.length === LENGTHS[box]) return typeInto(date, box, text, today);
  return text === '0' && box !== 'year' ? { date } : { date: pad(date, box), next: 'check' };
}

/** Adds a leading zero to a single digit of day or month when its box loses focus. */
export function pad(date: BirthDate, box: Box): BirthDate {
  const text = date[box];
  return box !== 'year' && text.length === 1 && text !== '0' ? { ...date, [box]: `0${text}` } : date;
}

function isPossible(box: Box, text: string): boolean {
  if (!VALIDATIONS.NUMERIC.test(text)) return false;
  if (box === 'year') return true;
  const value = Number(text);
  return value <= HIGHEST[box] && (value > 0 || text === '0');
}

type Verdict =
  /** Day, month and year without separators. */
  | { kind: 'token'; token: string }
  | { kind: 'future' }
  | { kind: 'incomplete'; message: string; boxes: readonly Box[] };

export function judge(date: BirthDate, today: Date): Verdict {
  const unfinished = BOXES.filter((box) => date[box].length < LENGTHS[box]);
  if (BOXES.every((box) => date[box] === '')) {
    return { kind: 'incomplete', message: 'Date Of Birth cannot be empty', boxes: BOXES };
  }
  if (unfinished.length > 0) {
    return { kind: 'incomplete', message: 'Invalid Date Format Entered', boxes: unfinished };
  }
  const { day, month, year } = date;
  const midnight = new Date(Number(year), Number(month) - 1, Number(day));
  return midnight <= today ? { kind: 'token', token: day + month + year } : { kind: 'future' };
}
