/** What the promise resolves to, or false once so many milliseconds have passed. */
export const within = (time: number, reading: Promise<boolean>): Promise<boolean> =>
  Promise.race([reading, new Promise<boolean>((resolve) => setTimeout(resolve, time, false))]);
