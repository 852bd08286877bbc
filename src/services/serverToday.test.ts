import { afterEach, expect, test, vi } from 'vitest';
import { ServerTime } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { dateText } from '@/utils/dateText';
import { serverToday } from './serverToday';

afterEach(() => vi.useRealTimers());

test("today is the server's, though the phone's clock is wrong, and ends at midnight in India", () => {
  vi.useFakeTimers({ now: Date.UTC(2026, 0, 1) });
  rootStore.dispatch(ServerTime(String(Date.UTC(2026, 4, 10, 18, 29))));
  expect(dateText(serverToday())).toBe('10 May 2026');
  vi.advanceTimersByTime(60_000);
  expect(dateText(serverToday())).toBe('11 May 2026');
});
