const ENDINGS: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd', 21: 'st', 22: 'nd', 23: 'rd', 31: 'st' };

/** The days of a month, in order, with the ending each is read with. */
export const DateList = Array.from({ length: 31 }, (_, index) => ({
  number: index + 1,
  suffix: ENDINGS[index + 1] ?? 'th',
}));
