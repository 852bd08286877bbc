/** Milliseconds during which records are collected into one batch. */
export const GATHER_TIME = 2000;
export const RETRY_TIME = 30_000;
export const BATCH_SIZE = 50;
/** While the service can't be reached, the oldest records beyond this number are dropped. */
export const MOST_WAITING = 500;

/** Passes records to `send` in order, one batch at a time. A failed batch is sent again. */
export function createBatchQueue<Entry>(send: (batch: Entry[]) => Promise<void>) {
  let waiting: Entry[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isSending = false;

  function sendAfter(delay: number): void {
    waiting = waiting.slice(-MOST_WAITING);
    if (waiting.length > 0 && !isSending) timer ??= setTimeout(flush, delay);
  }

  async function flush(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (isSending || waiting.length === 0) return;
    const batch = waiting.splice(0, BATCH_SIZE);
    let pause = GATHER_TIME;
    isSending = true;
    try {
      await send(batch);
    } catch {
      waiting.unshift(...batch);
      pause = RETRY_TIME;
    }
    isSending = false;
    sendAfter(pause);
  }

  return {
    add(entry: Entry): void {
      waiting.push(entry);
      sendAfter(GATHER_TIME);
    },
    /** Sends the next batch without waiting for more. Never fails. */
    flush,
  };
}
