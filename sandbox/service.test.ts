/*
 * Sends the app's own call definitions through the sandbox's services and checks what comes back.
 * Requests are injected into Fastify, so no port is opened. Each test opens its own broker and
 * server, then makes phones, each under a desk ID that stands in its address. A phone registers
 * before it is handed out and remembers its app ID, while `desk` drives the switches and faults
 * from outside.
 */
import fastify from 'fastify';
import { expect, test } from 'vitest';
import { getFilterList, listAlerts } from '@/components/screens/postlogin/alerts/alertCalls';
import { decryptText, encryptText } from '@/services/api/encryption';
import type { FileRecord } from '@/services/api/readReply';
import { type ServerCall, serverCall } from '@/services/api/serverCall';
import {
  configRequest,
  forgotMpinRequest,
  generateOtp,
  getAdvanceLoginAuth,
  getSessionValidation,
  initRequest,
  loginRequest,
  shieldRegister,
  twoFactorRequest,
} from '@/services/session/sessionCalls';
import { answerWithoutLogin, file } from './answer';
import { Broker } from './broker';
import type { ClientKind } from './clients/accounts';
import { deskCalls } from './desk/deskCalls';
import { answers, features } from './handlers';
import { brokerServices } from './service';

/**
 * A call that exists for these tests alone, so that a file can be fetched without logging in or
 * building a report.
 */
const report = serverCall<object, FileRecord>('/Test/File/1.0.0');
const reportAnswer = answerWithoutLogin(report).by(() => file('ledger.pdf', Buffer.from('%PDF')));

/**
 * A new broker each time keeps clients, messages and faults of one test out of the next.
 */
function openSandbox() {
  const broker = new Broker();
  const server = fastify();
  server.register(async (calls) => deskCalls(calls, broker, features));
  brokerServices(server, broker, [...answers, reportAnswer]);

  const desk = (name: string, body: object = {}) =>
    server.inject({ method: 'POST', url: `/desk/${name}`, payload: body });

  /** A phone with its own desk ID, on which the app is registered. */
  async function phone(deskID: string) {
    // Sent until the first registration has brought a real one. `post` reads the variable at each
    // call, so a later registration takes effect at once.
    let appID = '0';
    // Returns the raw response, for tests that look at the status, the headers or a body that
    // isn't JSON.
    const post = (to: ServerCall<unknown, unknown>, data: object = {}) => {
      // Calls to the alerts server go straight below the phone's address, those to other servers
      // below a path of their own.
      const address = to.server === 'alerts' ? '' : '/dqservices';
      const envelope = JSON.stringify({ request: { data, appID } });
      return server.inject({
        method: 'POST',
        url: `/phone/${deskID}${address}${to.path}`,
        headers: { 'Content-Type': 'application/json', 'X-ENCRYPT': String(to.encrypted) },
        payload: to.encrypted ? encryptText(envelope) : envelope,
      });
    };
    const call = async (entry: ServerCall<unknown, unknown>, data?: object) => {
      const { body, headers } = await post(entry, data);
      // The reply's own header decides whether it is decrypted, whatever the request was.
      return JSON.parse(headers['x-encrypt'] === 'true' ? decryptText(body) : body).response;
    };
    const register = async () => {
      appID = (await call(initRequest)).data.appID;
    };
    await register();
    // Makes a new client for each login, so no two logins share a password or an MPIN.
    const logIn = (kind: ClientKind) => {
      const { loginID, password } = broker.clients.create(kind);
      return call(loginRequest, { userID: loginID, password });
    };
    return { post, call, register, logIn };
  }
  return { broker, desk, phone };
}

test('a one-time password opens the session, once, and nothing else does', async () => {
  const { broker, phone } = openSandbox();
  const { call, logIn } = await phone('a');
  expect((await logIn('otp')).data).toMatchObject({ logonStatus: 'OK', showOTPScreen: 'true' });
  // Serves as a probe: it succeeds only once the session is open.
  const enter = () => call(getAdvanceLoginAuth, { authType: 'FINGERPRINT', mpin: '' });
  expect((await enter()).infoID).toBe('EGN003');

  await call(generateOtp);
  // The code is read from the outbox of this phone's desk, where the broker has put it in place of
  // a real message.
  const code = broker.outbox.list('a')[0]?.secret;
  // A wrong token doesn't use up the code, as the next line still gets in with it.
  expect((await call(twoFactorRequest, { token: '' })).infoID).toBe('EGN002');
  expect((await call(twoFactorRequest, { token: code })).infoID).toBe('0');
  expect((await enter()).infoID).toBe('0');
  // The same code again is refused, because it was spent on the first success.
  expect((await call(twoFactorRequest, { token: code })).infoID).toBe('EGN002');
});

test('an MPIN is blocked after three misses until a new one is made', async () => {
  const { phone } = openSandbox();
  const { call, logIn } = await phone('a');
  await logIn('plain');
  const enter = (mpin: string) => call(getAdvanceLoginAuth, { authType: 'MPIN', mpin });

  await call(forgotMpinRequest, { mpin: '0042' });
  // The entries of the array are awaited one after the other, so these are the first and the
  // second miss.
  expect([(await enter('1111')).infoID, (await enter('1111')).infoID]).toEqual(['EGN002', 'EGN002']);
  expect((await enter('1111')).data.status).toBe('MPIN_BLOCKED');
  // Once blocked, even the right MPIN is turned away.
  expect((await enter('0042')).data.status).toBe('MPIN_BLOCKED');
  // Making a new MPIN lifts the block as well as replacing the old one.
  await call(forgotMpinRequest, { mpin: '0043' });
  expect((await enter('0043')).data.status).toBe('OK');
});

test('the switches of one phone reach no other', async () => {
  const { desk, phone } = openSandbox();
  const [mine, other] = [await phone('mine'), await phone('other')];
  await mine.logIn('biometric');
  await other.logIn('biometric');

  // Ends the session of this desk only. The other phone, logged in the same way, shows that
  // nothing else was touched.
  await desk('expire', { desk: 'mine' });
  expect((await mine.call(getSessionValidation)).infoID).toBe('EGN003');
  expect((await other.call(getSessionValidation)).data.fingerprintActive).toBe('true');

  // Here the desk is named in the query and not in the body.
  await desk('forget-app?desk=mine');
  expect((await mine.call(configRequest)).infoID).toBe('EGN001');
  expect((await other.call(configRequest)).infoID).toBe('0');
  // Registering again is enough for the calls to be answered, with the app ID that it brings.
  await mine.register();
  expect((await mine.call(configRequest)).infoID).toBe('0');
});

test('faults meet the next calls of their path, as many as were asked for', async () => {
  const { desk, phone } = openSandbox();
  const { post, call } = await phone('a');
  // Faults for one path wait in line: this one meets two calls, and the refusal after it, with no
  // number given, meets one.
  await desk('faults', { path: '/Config', kind: 'status', status: 503, times: 2 });
  await desk('faults', { path: '/Config', kind: 'refusal', infoID: 'EGN004', infoMsg: 'Nothing here' });
  // A call to another path goes through and uses up none of them.
  expect((await call(getSessionValidation)).infoID).toBe('0');
  expect([(await post(configRequest)).statusCode, (await post(configRequest)).statusCode]).toEqual([
    503, 503,
  ]);
  expect(await call(configRequest)).toMatchObject({ infoID: 'EGN004', infoMsg: 'Nothing here' });
  // The line is empty now, so the path answers as usual.
  expect((await call(configRequest)).infoID).toBe('0');
});

test('a refusal can carry data', async () => {
  const { desk, phone } = openSandbox();
  const { call } = await phone('a');
  // Without a path, the fault meets the next call, whichever it is.
  await desk('faults', { kind: 'refusal', infoID: 'EGN004', data: { count: 3 } });
  expect(await call(configRequest)).toMatchObject({ infoID: 'EGN004', data: { count: 3 } });
});

test('a call whose reply is lost has been carried out; a dropped one has not', async () => {
  const { desk, phone } = openSandbox();
  const { call, logIn } = await phone('a');
  await logIn('plain');
  const hasMpin = async () => (await call(getSessionValidation)).data.mpinRegistered;
  // The order matters: the dropped call has to come first, while no MPIN exists, or the later one
  // would hide whether it had been carried out.
  for (const [kind, outcome] of [
    ['drop', 'false'],
    ['lostReply', 'true'],
  ]) {
    await desk('faults', { kind });
    // In both cases the phone sees a failure. Only asking afterwards tells the two apart, and that
    // question gets through because the fault was spent on this call.
    await expect(call(forgotMpinRequest, { mpin: '0042' })).rejects.toThrow();
    expect(await hasMpin()).toBe(outcome);
  }
});

test('each service answers its own calls only', async () => {
  const { post } = await openSandbox().phone('a');
  const statusOf = async (call: ServerCall<unknown, unknown>) => (await post(call)).statusCode;
  // Each call is sent twice with the same path, first to its own server and then to the other
  // one's address, where it must not be found. Nobody has logged in, which doesn't matter, since
  // just the HTTP status is compared.
  for (const [call, wrong] of [
    [listAlerts, 'trading'],
    [shieldRegister, 'trading'],
    [getFilterList, 'alerts'],
    [getSessionValidation, 'alerts'],
  ] as const)
    expect([await statusOf(call), await statusOf({ ...call, server: wrong })], call.path).toEqual([200, 404]);
});

test('a file arrives as a download', async () => {
  const { phone } = openSandbox();
  // Uses `post`, since `call` would try to parse the file as JSON.
  const { headers, body } = await (await phone('a')).post(report);
  expect(headers['content-type']).toBe('application/octet-stream');
  expect(headers['content-disposition']).toBe('attachment; filename=ledger.pdf');
  expect(body).toBe('%PDF');
});
