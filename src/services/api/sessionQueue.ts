import { doubtSession } from '@/services/session/passwordNeed';
import { currentUser } from '@/services/userPreferences/userPreferences';
import type { Outcome } from './readReply';
import type { SessionEffect } from './serverCall';
import { writeFailure } from './serverWrite';

interface SessionCall {
  effect: SessionEffect;
  data: { userID?: string };
  /** False once the caller no longer needs the call. */
  isWanted(): boolean | Promise<boolean>;
  send(): Promise<Outcome>;
  /** Resolves when the app has stored what the answer changes. */
  take(outcome: Outcome): unknown;
}

let last: Promise<unknown> = Promise.resolve();

/**
 * Sends calls that start, change or end the server's session one at a time. The server has one session for this
 * phone: if two logins overtook each other, a client could end up in another one's account.
 */
export function sendQueued({ effect, data, isWanted, send, take }: SessionCall): Promise<unknown> {
  const over = last.then(async () => {
    if (!(await isWanted())) return take({ failure: { kind: 'canceled' } });
    const takeDoubtBack = (await raisesDoubt(effect, data.userID)) ? await doubtSession() : undefined;
    const outcome = await send();
    if ('failure' in outcome && writeFailure(outcome.failure).kind === 'refused') await takeDoubtBack?.();
    return take(outcome);
  });
  last = over.catch(() => {});
  return over;
}

/**
 * For writes: sends at once, but the next session call waits for the answer. Otherwise a slow write could reach the
 * server after the next client's login, and change that client's account.
 */
export function sendAndHoldQueue(send: () => Promise<Outcome>): Promise<Outcome> {
  const sent = send();
  last = last.then(() => sent);
  return sent;
}

async function raisesDoubt(effect: SessionEffect, userID = ''): Promise<boolean> {
  if (effect !== 'doubtfulIfRemembered') return effect === 'doubtful';
  return (await currentUser())?.LOGINID.toUpperCase() === userID.toUpperCase();
}
