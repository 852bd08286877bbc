/**
 * A release writes nothing to the phone's log, which others can read: libraries put whole addresses there, such as a
 * payment link that no app could open.
 */
export function silenceConsole(): void {
  if (process.env.NODE_ENV !== 'production') return;
  const methods = Object.keys(console) as (keyof Console)[];
  Object.assign(console, Object.fromEntries(methods.map((method) => [method, () => {}])));
}
