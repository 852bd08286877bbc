/*
 * Takes a phone through login, second factor and logout, with the progress kept in the phone's
 * session. The right password opens the session, a generated code is stored in it, and the second
 * factor marks it complete. The steps need that order, since the later ones look up the session
 * that the first one opened.
 */
import { randomInt } from 'node:crypto';
import { answer, answerWithoutLogin } from '@sandbox/answer';
import { refuse, refuseExpired } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import {
  generateOtp,
  getSessionValidation,
  loginRequest,
  logoutRequest,
  twoFactorRequest,
} from '@/services/session/sessionCalls';
import { clientReply, openedSession, openSession, secureLoginFlags } from './clientSession';

const REMARKS = {
  ACCOUNT_BLOCKED: 'Your account is blocked after too many wrong passwords. Reset the password to go on.',
  PASSWORD_EXPIRED: 'Your password has expired. Please choose a new one.',
};

export const loginAnswers = [
  answerWithoutLogin(loginRequest).by(({ userID, password }, context) => {
    const client = context.broker.clients.find(userID);
    // An unknown ID and a wrong password get the same text, so the reply does not tell which of
    // them failed.
    if (!client || client.password !== password) {
      return refuse(ERROR_INFOID.ERROR_MSG, 'Invalid login ID or password.');
    }
    // Checked after the password, so only someone who knows it learns the account's state. No
    // session is opened on this path.
    if (client.state !== 'OK') return { logonStatus: client.state, remark: REMARKS[client.state] };
    openSession(context.phone, client);
    return { logonStatus: 'OK', ...clientReply(client, context) };
  }),

  answerWithoutLogin(generateOtp).by((_data, { broker, phone }) => {
    const session = openedSession(phone);
    // The upper bound is left out, so the number runs from 0 to 9999; 42 becomes "0042".
    const code = String(randomInt(10_000)).padStart(4, '0');
    // A new code replaces the last one, so only the latest message holds a code that works.
    session.code = code;
    const text = `${code} is your one-time password. Do not share it with anyone.`;
    broker.outbox.send(phone.deskID, session.client, 'otp', text, code);
    return {};
  }),

  answerWithoutLogin(twoFactorRequest).by(({ token }, { phone }) => {
    const session = openedSession(phone);
    const { client, code } = session;
    // Clients of this kind must give the stored code; the others give their date of birth exactly
    // as held, or their PAN in either case.
    if (client.kind === 'otp') {
      if (!code || token !== code) refuse(ERROR_INFOID.ERROR_MSG, 'Invalid OTP. Please try again.');
      // A code is good for one success: once cleared, the test above refuses until another is
      // generated.
      session.code = undefined;
    } else if (token !== client.dateOfBirth && token.toUpperCase() !== client.pan) {
      refuse(ERROR_INFOID.ERROR_MSG, 'The details do not match our records.');
    }
    session.complete = true;
    return {};
  }),

  answerWithoutLogin(getSessionValidation).by((_data, { phone }) => {
    if (phone.expired) refuseExpired();
    const { session } = phone;
    // A session still waiting for its second factor is reported like no session at all.
    if (!session?.complete) return { fingerprintRegistered: 'false', fingerprintActive: 'false' };
    const { mpin } = session.client;
    return {
      ...secureLoginFlags(session.client),
      mpinRegistered: flagText(mpin.registered),
      mpinActive: flagText(mpin.active),
    };
  }),

  answer(logoutRequest).by((_data, { phone }) => {
    phone.session = undefined;
    return {};
  }),
];
