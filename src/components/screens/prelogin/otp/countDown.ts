const SECOND = 1000;

/**
 * Calls `tell` every second with the seconds left, down to 0. Uses the clock, because timers stop while the phone
 * sleeps.
 */
export function countDown(seconds: number, tell: (left: number) => void): () => void {
  const end = Date.now() + seconds * SECOND;
  const timer = setInterval(() => {
    const left = Math.max(0, Math.round((end - Date.now()) / SECOND));
    if (left === 0) clearInterval(timer);
    tell(left);
  }, SECOND);
  return () => clearInterval(timer);
}
