import { isExists } from 'date-fns/isExists';

/** A day of the month, which stays chosen when another month is shown. 0 if none is chosen. */
export interface PastDayChoice {
  /** First day of the month in view. */
  month: Date;
  day: number;
}

/** Undefined when the month in view has no such day, or the day is still to come. */
export function chosenDay({ month, day }: PastDayChoice, today: Date): Date | undefined {
  const parts = [month.getFullYear(), month.getMonth(), day] as const;
  return isExists(...parts) && new Date(...parts) <= today ? new Date(...parts) : undefined;
}

export function carryToYear({ day }: PastDayChoice, month: Date, today: Date): PastDayChoice {
  const toCome = new Date(month.getFullYear(), month.getMonth(), day) > today;
  return { month, day: toCome ? 0 : day };
}

/** Within this year every month starts from today's number. */
export function carryToMonth({ day }: PastDayChoice, month: Date, today: Date): PastDayChoice {
  if (month.getFullYear() !== today.getFullYear()) return { month, day };
  return { month, day: month > today ? 0 : today.getDate() };
}
