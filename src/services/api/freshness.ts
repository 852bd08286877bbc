import { onAppStateChange } from '@/platform/appState';

/** Milliseconds. Longer than the portfolio's usual polling interval, so that a polled list needs no extra call. */
const FRESH_FOR = 10_000;

/** When the client last returned to the app. */
let returnedAt = Number.NEGATIVE_INFINITY;
onAppStateChange((state) => {
  if (state === 'active') returnedAt = performance.now();
});

/** The time of an answer that arrives now. One that was asked for before the client left may be as old as their absence. */
export const timeOfAnswer = (askedAt: number): number =>
  askedAt >= returnedAt ? performance.now() : Number.NEGATIVE_INFINITY;

/**
 * Whether the client can act on an answer of this time. An older one may be outdated by the exchange, or by the client's
 * other phone.
 */
export const isFresh = (answeredAt: number): boolean =>
  answeredAt >= returnedAt && performance.now() - answeredAt < FRESH_FOR;
