/** What the promise resolves to, or false once so many milliseconds have passed. */
export const within = <Value>(time: number, reading: Promise<Value>): Promise<Value | false> =>
  Promise.race([reading, new Promise<false>((resolve) => setTimeout(resolve, time, false))]);
