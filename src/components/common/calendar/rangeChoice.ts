import { startOfMonth } from 'date-fns/startOfMonth';

export type RangeEnd = 'start' | 'end';

/** A range while it is being chosen. */
export interface RangeChoice {
  start?: Date;
  end?: Date;
  /** Whether the next tap sets the start or the end. */
  editing: RangeEnd;
  /** First day of the month in view. */
  month: Date;
  marked?: Date;
}

export interface RangeLimits {
  today: Date;
  earliest?: Date;
  /** Limits the end until a start is chosen. */
  assumedStart?: Date;
}

const lookingAt = (day: Date) => ({ month: startOfMonth(day), marked: day });

/** Half a range counts as none. */
export function openRange(start: Date | undefined, end: Date | undefined, today: Date): RangeChoice {
  if (start && end) return { start, end, editing: 'start', ...lookingAt(start) };
  return { editing: 'start', ...lookingAt(today) };
}

export function canPick({ start, end, editing }: RangeChoice, day: Date, limits: RangeLimits): boolean {
  const { today, earliest = day, assumedStart = day } = limits;
  if (day > today || day < earliest) return false;
  return editing === 'start' ? day <= (end ?? today) : day >= (start ?? assumedStart);
}

/** After the start comes the end: the view goes there when there is one already. */
export function pickDay(choice: RangeChoice, day: Date): RangeChoice {
  if (choice.editing === 'end') return { ...choice, end: day, marked: day };
  return { ...choice, start: day, editing: 'end', ...lookingAt(choice.end ?? day) };
}

export function editEnd(choice: RangeChoice, editing: RangeEnd): RangeChoice {
  const day = choice[editing];
  return { ...choice, editing, ...(day && lookingAt(day)) };
}

export function showMonth(choice: RangeChoice, month: Date): RangeChoice {
  return { ...choice, month, marked: choice[choice.editing] };
}

/** A financial year is chosen before the days within it, so choosing one starts over. */
export function showYear(choice: RangeChoice, month: Date, startsOver: boolean): RangeChoice {
  return startsOver ? { editing: 'start', month } : { ...choice, month, marked: undefined };
}
