import { doubtSession } from '@/services/session/passwordNeed';
import { currentUser } from '@/services/userPreferences/userPreferences';
import type { Outcome } from './readReply';
import type { SessionEffect } from './serverCall';
import { writeFailure } from './serverWrite';

interface SessionCall {
  effect: SessionEffect;
  data: { userID?: string };
  /** False when nobody waits for the call any more. */
  isWanted(): boolean | Promise<boolean>;
  send(): Promise<Outcome>;
  /** Ends when the phone has stored what the answer changes. */
  take(outcome: Outcome): unknown;
}

let last: Promise<unknown> = Promise.resolve();

/**
 * The server has one session for this phone, so calls that open, change or end it go one at a time: a late one
 * would leave the next client in the last one's account.
 */
export function sendInTurn({ effect, data, isWanted, send, take }: SessionCall): Promise<unknown> {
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
 * A change that reaches the server after the next client's login would land in that client's account: so every
 * session call waits for its answer.
 */
export function sendBeforeNextTurn(send: () => Promise<Outcome>): Promise<Outcome> {
  const sent = send();
  last = last.then(() => sent);
  return sent;
}

async function raisesDoubt(effect: SessionEffect, userID = ''): Promise<boolean> {
  if (effect !== 'doubtfulIfRemembered') return effect === 'doubtful';
  return (await currentUser())?.LOGINID.toUpperCase() === userID.toUpperCase();
}
