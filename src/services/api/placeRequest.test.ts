import { createCipheriv, createDecipheriv } from 'node:crypto';
import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setImmediate as settled } from 'node:timers/promises';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it as test, vi } from 'vitest';
import { ENVIRONMENT } from '@/constants/environment';
import { AppStore } from '@/utils/appConfig';
import {
  placeRequest,
  type Response as Reply,
  type RequestFailure,
  type RequestHandle,
  type RequestOptions,
} from './placeRequest';
import { serverCall } from './serverCall';
import { beginLoginEpoch, setExpiryHandler } from './sessionExpiry';
import { setAPIBaseURL, setAPIBaseURLAlert, setRequestTimeout } from './settings';

const crashes = vi.hoisted((): { message: string }[] => []);
vi.mock('@/platform/telemetry', () => ({ report: (record: { message: string }) => crashes.push(record) }));

// The check of another server fails at once, so that each test sees only the reports of its own calls.
vi.mock('@/platform/http', async (original) => ({
  ...(await original<typeof import('@/platform/http')>()),
  reach: () => Promise.reject(new Error('unreachable')),
}));

const network = vi.hoisted(() => ({ type: 'unknown', known: Promise.resolve() }));
vi.mock('@/platform/network', () => ({
  networkState: async () => {
    await network.known;
    return { type: network.type, isConnected: true, isInternetReachable: null };
  },
}));

/** The servers don't run the app's own code: they only know the key and the cipher. */
const key = Buffer.from(ENVIRONMENT.REQUEST_KEY);
function encrypt(text: string): string {
  const cipher = createCipheriv('aes-128-cbc', key, key);
  return cipher.update(text, 'utf8', 'base64') + cipher.final('base64');
}
function decrypt(text: string): string {
  const decipher = createDecipheriv('aes-128-cbc', key, key);
  return decipher.update(text, 'base64', 'utf8') + decipher.final('utf8');
}

interface Received {
  url: string;
  encrypt: string | undefined;
  body: string;
}

/** What the server does next; each test sets it. */
let respond: (response: ServerResponse, received: Received) => void;
let received: Received[] = [];

const server = createServer(async (request: IncomingMessage, response) => {
  let body = '';
  for await (const chunk of request) body += chunk;
  // Only a knock, which may come when its call is long over.
  if (!body) return response.end();
  const entry = { url: request.url ?? '', encrypt: request.headers['x-encrypt'] as string, body };
  received.push(entry);
  return respond(response, entry);
});

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const site = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  setAPIBaseURL(`${site}/dqservices`);
  setAPIBaseURLAlert(site);
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

beforeEach(() => {
  received = [];
  Object.assign(network, { type: 'unknown', known: Promise.resolve() });
  AppStore.appID = 'app-7';
  setRequestTimeout(TIME_OUT);
});

afterEach(() => {
  setExpiryHandler(undefined);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const TIME_OUT = 20_000;
const greet = serverCall<{ name: string; echo?: string }, { greeting: string }>('/Test/Greet/1.0.0');
const success = JSON.stringify({ response: { infoID: '0', data: { greeting: 'नमस्ते ₹' }, serverTime: '17' } });
const refusal = (infoID: unknown, more = {}) => JSON.stringify({ response: { infoID, ...more } });

/** Sends the call and returns how it ended. */
function ask(options: Partial<RequestOptions<{ greeting: string }>> = {}, call = greet) {
  return new Promise<{ response?: Reply<unknown>; failure?: RequestFailure }>((resolve) => {
    placeRequest(
      call,
      { name: 'Asha', echo: 'e1' },
      {
        onSuccess: (response) => resolve({ response }),
        onFailure: (failure) => resolve({ failure }),
        ...options,
      },
    );
  });
}

function callbacks() {
  return { onSuccess: vi.fn(), onFailure: vi.fn() };
}

test.each([
  [false, false],
  [false, true],
  [true, false],
  [true, true],
])('talks with the request encrypted: %s, the reply encrypted: %s', async (encrypted, replyEncrypted) => {
  respond = (response) => {
    response.setHeader('X-Encrypt', String(replyEncrypted));
    response.end(replyEncrypted ? encrypt(success) : success);
  };
  const { response } = await ask({}, { ...greet, encrypted });

  const [request] = received;
  expect(request).toMatchObject({ url: '/dqservices/Test/Greet/1.0.0', encrypt: String(encrypted) });
  expect(encrypted ? decrypt(request?.body ?? '') : request?.body).toBe(
    '{"request":{"data":{"name":"Asha","echo":"e1"},"appID":"app-7"}}',
  );
  expect(response).toEqual({ data: { greeting: 'नमस्ते ₹' }, serverTime: '17', echo: 'e1' });
});

test('sends alerts to their own server, with the switch beside the data', async () => {
  respond = (response) => response.end(refusal('0'));
  const { response } = await ask({ appID: '0' }, { ...greet, server: 'alerts', enable: 'false' });
  await ask();

  expect(response?.data).toEqual({});
  expect(received.map(({ url }) => url)).toEqual([greet.path, `/dqservices${greet.path}`]);
  expect(received[0]?.body).toMatch(/"appID":"0","enable":"false"}}$/);
});

const unreadable: RequestFailure = {
  kind: 'unreadable',
  message: 'Unexpected end of JSON input',
  echo: 'e1',
};

test.each<[string, (response: ServerResponse) => void, RequestFailure]>([
  [
    'an HTTP status',
    (response) => response.writeHead(500).end(success),
    {
      kind: 'status',
      message: 'Unable to connect. Please try again later.',
      status: 500,
      response: expect.anything(),
    },
  ],
  ['half a reply', (response) => response.end(success.slice(0, 30)), unreadable],
  ['no response member', (response) => response.end('{"infoID":"0"}'), unreadable],
  [
    'a reply in a wrong cipher',
    (response) => response.setHeader('X-ENCRYPT', 'true').end(success),
    unreadable,
  ],
  [
    'a file without a name',
    (response) => response.setHeader('Content-Type', 'application/octet-stream').end('x'),
    unreadable,
  ],
  [
    'a dropped connection',
    (response) => response.destroy(),
    { kind: 'network', message: 'Network request failed' },
  ],
  [
    'a connection that drops within the body',
    (response) => {
      response.writeHead(200, { 'Content-Length': 500 });
      response.write(success, () => response.destroy());
    },
    { kind: 'network', message: 'Network request failed' },
  ],
  [
    'a refusal',
    (response) =>
      response.end(refusal('EGN004', { infoMsg: 'None', toastMode: 'error', data: { count: 3 } })),
    {
      kind: 'refused',
      infoID: 'EGN004',
      infoMsg: 'None',
      toastMode: 'error',
      resp: { infoID: 'EGN004', infoMsg: 'None', toastMode: 'error', data: { count: 3 } },
    },
  ],
  [
    'a refusal without words, and with the number 0 as its info ID',
    (response) => response.end(refusal(0, { infoMsg: '' })),
    {
      kind: 'refused',
      infoMsg: 'Error. InfoMessage is not provided.',
      infoID: 0 as never,
      resp: expect.anything(),
    },
  ],
])('reports %s', async (_what, act, expected) => {
  respond = act;
  const { failure } = await ask();
  expect(failure).toEqual({ ...expected, echo: 'e1' });
});

test('records a lost call without what was sent', async () => {
  respond = (response) => response.destroy();
  const before = crashes.length;
  await ask();
  await expect.poll(() => crashes.length).toBe(before + 1);
  expect(crashes.at(-1)).toMatchObject({
    context: greet.path,
    attributes: { 'Another Api': 'false' },
  });
  expect(JSON.stringify(crashes)).not.toContain('Asha');
});

const ENDS: [string, RequestFailure, (call: RequestHandle) => void][] = [
  [
    'timed out',
    { kind: 'timeout', message: 'TIME OUT ERROR IN API' },
    () => vi.advanceTimersByTime(TIME_OUT),
  ],
  [
    'was cancelled twice',
    { kind: 'canceled', message: 'canceled' },
    (call) => {
      call.cancel();
      call.cancel();
    },
  ],
];

describe.each(ENDS)('a call that %s', (_how, failure, end) => {
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));

  test('under way fails once, frees its connection and is no crash', async () => {
    const reports = crashes.length;
    const calls = callbacks();
    const arrived = new Promise<ServerResponse>((resolve) => {
      respond = resolve;
    });
    const call = placeRequest(greet, { name: 'Asha' }, calls);
    const freed = once(await arrived, 'close');
    end(call);
    await freed;
    expect(calls.onFailure.mock.calls).toEqual([[failure]]);
    expect(calls.onSuccess).not.toHaveBeenCalled();
    expect(crashes).toHaveLength(reports);
  });

  test.each(['unknown', 'wifi'])(
    'before it could leave is never sent, on a connection of type %s',
    async (type) => {
      const sent = vi.spyOn(globalThis, 'fetch');
      let tellNetwork = () => {};
      const known = new Promise<void>((resolve) => {
        tellNetwork = resolve;
      });
      Object.assign(network, { type, known });
      const calls = callbacks();
      end(placeRequest(greet, { name: 'Asha' }, calls));
      expect(calls.onFailure).not.toHaveBeenCalled();
      tellNetwork();
      await vi.advanceTimersByTimeAsync(100);
      expect(calls.onFailure.mock.calls).toEqual([[failure]]);
      expect(sent.mock.calls.filter(([, request]) => request?.body)).toEqual([]);
    },
  );
});

test('sends a call once over Wi-Fi, whatever becomes of the knock before it', async () => {
  network.type = 'wifi';
  respond = (response) => response.end(success);
  expect((await ask()).response?.data).toEqual({ greeting: 'नमस्ते ₹' });
  expect(received).toHaveLength(1);
});

test('reads a file and a record that arrive side by side, each by its own rules', async () => {
  const bytes = Buffer.from(Uint8Array.from({ length: 20_001 }, (_, index) => index % 256));
  respond = (response, { body }) => {
    if (!body.includes('file')) return setTimeout(() => response.end(success), 20);
    response.writeHead(200, {
      'Content-Type': 'application/octet-stream',
      'Content-Disposition': 'attachment; filename="ledger.pdf"',
      'X-ENCRYPT': 'true',
    });
    response.write(bytes.subarray(0, 7));
    return setTimeout(() => response.end(bytes.subarray(7)), 40);
  };
  const file = ask({ appID: 'file' });
  const record = ask();
  expect((await record).response?.data).toEqual({ greeting: 'नमस्ते ₹' });
  expect((await file).response?.data).toEqual({
    fileName: '"ledger.pdf"',
    data: bytes.toString('base64'),
  });
});

/** Without a line between: what is answered has been dealt with in the next turn. */
const answerAtOnce = (body: string) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(body));

test.each(['EGN001', 'EGN003'])('hands %s to the expiry handler once, and to no callback', async (infoID) => {
  answerAtOnce(refusal(infoID));
  const onExpiry = vi.fn();
  setExpiryHandler(onExpiry);
  const calls = callbacks();
  placeRequest(greet, { name: 'Asha' }, calls);
  placeRequest(greet, { name: 'Dev' }, calls);
  await settled();
  expect(onExpiry.mock.calls).toEqual([[infoID]]);

  placeRequest(greet, { name: 'Asha' }, calls);
  await settled();
  expect(onExpiry).toHaveBeenCalledTimes(2);
  expect(calls.onFailure).not.toHaveBeenCalled();

  expect((await ask({ handlesExpiry: false })).failure?.infoID).toBe(infoID);
  expect(onExpiry).toHaveBeenCalledTimes(2);
});

test('lets no call from before a login end the new session', async () => {
  answerAtOnce(refusal('EGN003'));
  const onExpiry = vi.fn();
  setExpiryHandler(onExpiry);
  const calls = callbacks();
  placeRequest(greet, { name: 'Asha' }, calls);
  beginLoginEpoch();
  await settled();
  expect(onExpiry).not.toHaveBeenCalled();
  expect(calls.onFailure).not.toHaveBeenCalled();
});

test.each([
  ['reply', () => success],
  ['refusal', () => refusal('EGN002')],
])('hands the next login no %s that the last one asked for', async (_, body) => {
  respond = (response) => response.end(body());
  const calls = callbacks();
  placeRequest(greet, { name: 'Asha' }, calls);
  beginLoginEpoch();
  await expect.poll(() => calls.onFailure).toHaveBeenCalledExactlyOnceWith({ kind: 'canceled' });
  expect(calls.onSuccess).not.toHaveBeenCalled();
});

test('keeps a done call done when its success callback breaks', async () => {
  respond = (response) => response.end(success);
  const onFailure = vi.fn();
  const onSuccess = vi.fn(() => {
    throw new Error('no such row');
  });
  placeRequest(greet, { name: 'Asha' }, { onSuccess, onFailure });
  await expect.poll(() => crashes.at(-1)?.message).toBe('Error: no such row');
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(onFailure).not.toHaveBeenCalled();
});
