/*
 * Answers the calls that register, check, switch and replace the quick ways to log in, an MPIN or
 * a fingerprint. Their state lives on the client. setMpin stores new digits and starts the count
 * of misses anew, while isMpin checks digits and keeps that count. Once the count is full, the
 * handlers answer BLOCKED until setMpin runs again.
 */
import { answer, answerWithoutLogin } from '@sandbox/answer';
import type { Client } from '@sandbox/clients/accounts';
import { broadcastInfo } from '@sandbox/feed/feedAddresses';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import {
  advanceLoginEnable,
  advanceLoginRegistration,
  forgotMpinRequest,
  getAdvanceLoginAuth,
  getAdvanceLoginDetails,
} from '@/services/session/sessionCalls';
import { openedSession, secureLoginFlags, tabFlags } from './clientSession';

const MOST_MISSES = 3;
const BLOCKED = {
  status: 'MPIN_BLOCKED',
  remark: 'Your MPIN is blocked after too many attempts. Please create a new one.',
};

export const secureLoginAnswers = [
  answerWithoutLogin(getAdvanceLoginDetails).by((_data, { phone }) => {
    const { client } = openedSession(phone);
    return {
      ...secureLoginFlags(client),
      isRegistered: flagText(client.fingerprint.registered || client.mpin.registered),
    };
  }),

  answer(advanceLoginRegistration).by(({ authType, mpin }, { client }) => {
    if (authType === 'MPIN') setMpin(client, mpin);
    else client.fingerprint = { registered: true, active: true };
    return {};
  }),

  answer(getAdvanceLoginAuth).by(({ authType, mpin }, context) => {
    const { client } = context;
    // An ordinary miss never gets as far as the return, because isMpin refuses it itself.
    if (authType === 'MPIN' && !isMpin(client, mpin)) return BLOCKED;
    return {
      status: 'OK',
      broadcastInfo: broadcastInfo(context),
      ...tabFlags(client),
      showRiskPopup: flagText(client.kind === 'riskDisclosure'),
      showRiskPopupEachLogin: 'false',
    };
  }),

  answer(advanceLoginEnable).by(({ authType, active, mpin }, { client }) => {
    if (authType === 'MPIN' && !isMpin(client, mpin)) return BLOCKED;
    const login = authType === 'MPIN' ? client.mpin : client.fingerprint;
    // The flag comes as text; anything but 'true' switches the login off.
    login.active = active === 'true';
    return { status: 'OK' };
  }),

  answer(forgotMpinRequest).by(({ mpin }, { client }) => {
    setMpin(client, mpin);
    return {};
  }),
];

/**
 * Replaces the whole record, which also lifts a block and makes an inactive MPIN active.
 */
function setMpin(client: Client, digits: string): void {
  if (!/^\d{4}$/.test(digits)) refuse(ERROR_INFOID.ERROR_MSG, 'An MPIN has four digits.');
  client.mpin = { registered: true, active: true, digits, misses: 0 };
}

/** False once the MPIN is blocked; an ordinary miss is refused. */
function isMpin({ mpin }: Client, digits: string): boolean {
  // Comes before the comparison, so that even the right digits don't open a blocked MPIN.
  if (mpin.misses >= MOST_MISSES) return false;
  if (mpin.registered && mpin.digits === digits) {
    mpin.misses = 0;
    return true;
  }
  mpin.misses += 1;
  // With three misses allowed, the first and second are refused with a message; the third makes 3
  // < 3 false, and the caller answers BLOCKED.
  return mpin.misses < MOST_MISSES && refuse(ERROR_INFOID.ERROR_MSG, 'Invalid MPIN. Please try again.');
}
