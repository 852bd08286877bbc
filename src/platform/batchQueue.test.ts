import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BATCH_SIZE, createBatchQueue, GATHER_TIME, MOST_WAITING, RETRY_TIME } from './batchQueue';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index);

function setUp() {
  const send = vi.fn(async (_batch: number[]) => {});
  return { send, queue: createBatchQueue(send), batches: () => send.mock.calls.map(([batch]) => batch) };
}

test('records leave later, together and once, and an empty queue keeps no timer', async () => {
  const { queue, batches } = setUp();
  for (const record of upTo(BATCH_SIZE + 1)) queue.add(record);
  expect(batches()).toEqual([]);
  await vi.runAllTimersAsync();
  expect(batches()).toEqual([upTo(BATCH_SIZE), [BATCH_SIZE]]);
});

test('a batch that failed is sent again after a pause, ahead of what came meanwhile', async () => {
  const { send, queue, batches } = setUp();
  send.mockRejectedValueOnce(new Error('offline'));
  queue.add(1);
  await queue.flush();
  queue.add(2);
  await vi.advanceTimersByTimeAsync(RETRY_TIME - 1);
  expect(batches()).toEqual([[1]]);
  await vi.advanceTimersByTimeAsync(1);
  expect(batches()).toEqual([[1], [1, 2]]);
});

test('a slow service gets one batch at a time, and only the newest records wait for it', async () => {
  const { send, queue, batches } = setUp();
  send.mockImplementationOnce(() => new Promise((sent) => setTimeout(sent, 5 * GATHER_TIME)));
  queue.add(-1);
  void queue.flush();
  const many = upTo(MOST_WAITING + 7);
  for (const record of many) queue.add(record);
  await queue.flush();
  expect(batches()).toEqual([[-1]]);
  await vi.runAllTimersAsync();
  expect(batches().flat()).toEqual([-1, ...many.slice(7)]);
});
