/*
 * Runs the same two moments under several time zones and expects identical Indian fields from
 * each.
 */
import { afterEach, expect, test } from 'vitest';
import { dateText } from './dateText';
import { inIndia } from './india';

const zone = process.env.TZ;
afterEach(() => {
  process.env.TZ = zone;
});

test.each(['Asia/Kolkata', 'America/Los_Angeles', 'Asia/Singapore', 'Pacific/Kiritimati'])(
  'a phone in %s counts the days as India does',
  (timeZone) => {
    process.env.TZ = timeZone;
    // 18:29 UTC plus five and a half hours is 23:59 in India; a minute later the next day begins.
    const [before, after] = [inIndia(Date.UTC(2026, 4, 10, 18, 29)), inIndia(Date.UTC(2026, 4, 10, 18, 30))];
    expect([dateText(before), before.getHours(), before.getMinutes()]).toEqual(['10 May 2026', 23, 59]);
    expect([dateText(after), after.getHours(), after.getMinutes()]).toEqual(['11 May 2026', 0, 0]);
  },
);
