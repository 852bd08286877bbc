/** India keeps one time all year. */
const AHEAD_OF_UTC = 5.5 * 60 * 60 * 1000;

/** A date that reads, on a phone anywhere, as clocks and calendars in India read at that moment. */
export function inIndia(moment: number): Date {
  const clock = new Date(moment + AHEAD_OF_UTC);
  return new Date(
    clock.getUTCFullYear(),
    clock.getUTCMonth(),
    clock.getUTCDate(),
    clock.getUTCHours(),
    clock.getUTCMinutes(),
  );
}
