export interface DayRow<Entry> {
  /** Only set in the first row of a day. */
  dateTitle?: string;
  /** Undefined in the only row of a day without entries. */
  entry?: Entry;
}

/** The days of a reply as the rows of one list. */
export function dayRows<Entry>(
  days: readonly { dateTitle: string; symbolList?: Entry[] }[],
): DayRow<Entry>[] {
  return days.flatMap(({ dateTitle, symbolList }) => {
    const [first, ...others] = symbolList ?? [];
    return [{ dateTitle, entry: first }, ...others.map((entry) => ({ entry }))];
  });
}
