import { CONSTANT_VALUES } from '@/constants/values';
import { clearOthersCookies } from '@/services/session/clientCookies';
import { doubtSession } from '@/services/session/passwordNeed';
import type { LoginReply } from '@/services/session/sessionCalls';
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
    if (effect === 'doubtful') await clearOthersCookies(data.userID);
    const takeDoubtBack = (await raisesDoubt(effect, data.userID)) ? await doubtSession() : undefined;
    const outcome = await send();
    if (opensNoSession(outcome)) await takeDoubtBack?.();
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

/** The server has refused, or says that the client is blocked. */
function opensNoSession(outcome: Outcome): boolean {
  if ('failure' in outcome) return writeFailure(outcome.failure).kind === 'refused';
  const { logonStatus } = outcome.response.data as Partial<LoginReply>;
  return logonStatus === CONSTANT_VALUES.ACCOUNT_BLOCKED;
}

async function raisesDoubt(effect: SessionEffect, userID = ''): Promise<boolean> {
  if (effect !== 'doubtfulIfRemembered') return effect === 'doubtful';
  return (await currentUser())?.LOGINID.toUpperCase() === userID.toUpperCase();
}
