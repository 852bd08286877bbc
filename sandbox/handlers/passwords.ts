/*
 * Resets a forgotten password and changes a known one. A reset sends the new password through the
 * outbox and opens no session, while a change can serve as the login and replies with the client's
 * data. Both set the client's state to OK.
 */
import { answerWithoutLogin } from '@sandbox/answer';
import { newPassword } from '@sandbox/clients/accounts';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { changePasswordRequest, forgotPasswordRequest } from '@/services/session/sessionCalls';
import { clientReply, openSession } from './clientSession';

export const passwordAnswers = [
  answerWithoutLogin(forgotPasswordRequest).by(({ userID, phoneNo, pan }, { broker, phone }) => {
    const client = broker.clients.find(userID);
    // Either the phone number or the PAN is enough. An unknown user gets the same message as wrong
    // details.
    if (!client || (phoneNo !== client.mobileNumber && pan.toUpperCase() !== client.pan)) {
      return refuse(ERROR_INFOID.ERROR_MSG, 'The details do not match our records.');
    }
    client.password = newPassword();
    client.state = 'OK';
    const text = `Your new password is ${client.password}. Change it after the next login.`;
    broker.outbox.send(phone.deskID, client, 'password', text, client.password);
    return {};
  }),

  /** For a client whose password has expired this is the login; others are logged in already. */
  answerWithoutLogin(changePasswordRequest).by(({ userID, password, newPwd }, context) => {
    const client = context.broker.clients.find(userID);
    // A blocked client cannot get in by changing the password; the reset above lifts the block.
    if (!client || client.password !== password || client.state === 'ACCOUNT_BLOCKED') {
      return refuse(ERROR_INFOID.ERROR_MSG, 'The current password is not right.');
    }
    if (newPwd === password) refuse(ERROR_INFOID.ERROR_MSG, 'Choose a password that you have not used yet.');
    if (!/^\S{6,12}$/.test(newPwd)) refuse(ERROR_INFOID.ERROR_MSG, 'A password has 6 to 12 characters.');
    client.password = newPwd;
    client.state = 'OK';
    // A phone already logged in as this client keeps its session.
    if (context.phone.session?.client !== client) openSession(context.phone, client);
    return clientReply(client, context);
  }),
];
