/** India has no daylight saving time. */
const AHEAD_OF_UTC = 5.5 * 60 * 60 * 1000;

/** A date whose local fields (year, day, hour …) are those of Indian time, whatever the phone's time zone is. */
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
