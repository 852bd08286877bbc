/*
 * Runs a `StreamingManager` against a local TCP server that plays the feed. The server cuts and
 * inflates what arrives with the app's own code and notes it in `requests`; a test replies with
 * `send` and sees the effect in the price table through `known`. The server answers nothing by
 * itself, so even the reply to a logon, which makes the manager subscribe, has to come from the
 * test. The notes are renewed before each test, while the server keeps listening.
 */
import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { strFromU8 } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { OpenSocket } from '@/platform/tcpSocket';
import { AppStore } from '@/utils/appConfig';
import { FrameCutter, frameOf } from './frames';
import { inflate } from './inflate';
import { StreamingManager } from './manager';
import { PriceTable } from './priceTable';

/** A feed on a real connection that notes what it is asked. */
const server = createServer((socket) => {
  // One for each connection, because a frame may be spread over several `data` events, but never
  // over two connections.
  const cutter = new FrameCutter();
  lines.push(socket);
  socket.on('error', () => undefined);
  socket.on('data', (bytes) => {
    // A probe is a single byte outside the frames. The cutter would take it for a marker and look
    // for every later length one byte too early.
    const frames = bytes[0] === 0x30 ? bytes.subarray(1) : bytes;
    if (frames !== bytes) probes++;
    for (const payload of cutter.cut(frames))
      requests.push(strFromU8(inflate(payload)).replace(/\|65=.*/, ''));
  });
});
let port = 0;
let lines: Socket[] = [];
/** The app's end of the newest line. */
let ownEnd: Socket | undefined;
let requests: string[] = [];
let probes = 0;
/** Addresses that were tried, in order. "dead" refuses, "mute" never answers. */
let tried: string[] = [];

const openSocket: OpenSocket = (address, wanted, events) => {
  tried.push(address);
  // No event ever comes from this socket, so only the connection timeout can end the attempt.
  if (address === 'mute') return { writable: false, write: () => undefined, destroy: () => undefined };
  const socket = connect(address === 'dead' ? 1 : wanted, '127.0.0.1');
  ownEnd = socket;
  socket.on('connect', events.connect);
  socket.on('data', events.data);
  socket.on('error', events.error);
  socket.on('close', events.close);
  return {
    // A getter, since the socket's state changes after this object is returned.
    get writable() {
      return socket.writable;
    },
    write: (bytes, done) => void socket.write(bytes, (error) => done?.(error ?? undefined)),
    destroy: () => void socket.destroy(),
  };
};

const LOGON = '63=FT3|64=101|67=ASHA|68=secret';
let manager: StreamingManager;
let prices: PriceTable;
let stored: Map<string, string>;

beforeEach(async () => {
  if (!server.listening) await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  port = (server.address() as AddressInfo).port;
  // The server's callbacks look these variables up at each event, so they fill the new arrays.
  [lines, requests, tried, probes] = [[], [], [], 0];
  stored = new Map();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  configure({ WFHlinks: 'a' });
  prices = new PriceTable();
  manager = new StreamingManager(openSocket, prices);
  manager.setLogonSource({ user: async () => ({ userName: 'ASHA', password: 'secret' }) });
});

// The manager stops first, or it could take the destroyed lines for a failure and connect again.
afterEach(() => {
  manager.stop();
  for (const line of lines) line.destroy();
});

/**
 * Each call replaces the whole configuration: what an earlier call had set goes back to the
 * default unless it is repeated.
 */
function configure(entries: Record<string, string>): void {
  const all = { WFHprt: String(port), TCPConnectTimeout: '30000', TCPReconnectInterval: '20', ...entries };
  AppStore.APPCONFIG = Object.entries(all).map(([key, value]) => ({ key, value }));
}

const symbols = (...tokens: number[]) =>
  tokens.map((token) => ({ streamInfo: { mktSegId: '1', token: String(token) } }));
/** Last price and upper limit of a symbol, as far as they are known. */
const known = (token: number) => {
  // The table looks the key up as text, so the order of its properties matters.
  const live = prices.values(`{"mktSegId":"1","token":"${token}"}`);
  return [live.LAST_TRADE_PRICE, live.UPPER_CIRCUIT].filter((value) => value !== undefined);
};
const waitMs = (time: number) => new Promise((done) => setTimeout(done, time));

/**
 * Puts all records into one frame, each after a line break and its length in five digits:
 * `64=102|70=0` has 11 characters and becomes `0001164=102|70=0`.
 */
function send(...records: string[]): void {
  const text = records.map((record) => `\n${String(record.length).padStart(5, '0')}${record}`).join('');
  lines.at(-1)?.write(frameOf(text) ?? '');
}

async function logOn(): Promise<void> {
  manager.start('login', port);
  await expect.poll(() => requests).toContain(LOGON);
}

/** What the feed was asked since the last look. */
async function asked(count: number): Promise<string[]> {
  await expect.poll(() => requests.length).toBeGreaterThanOrEqual(count);
  // Gives surplus requests time to arrive, so that one too many fails the comparison as well.
  await waitMs(20);
  return requests.splice(0);
}

test('asks only for what nobody has, and releases only what nobody holds', async () => {
  const [a, b] = [{}, {}];
  await logOn();
  await asked(1);
  manager.subscribeLevel1Syms(a, symbols(1, 2));
  manager.subscribeLevel1Syms(b, [...symbols(2, 3), {}]);
  manager.subscribeLevel1Syms(a, symbols(2, 4));
  manager.subscribeLevel1Syms(a, symbols(2, 4));
  manager.unsubscribe(a);
  manager.unsubscribe(b);
  // 230=1 subscribes and 230=2 releases. Symbol 2 is asked for once, although both owners take it,
  // and released only with `b`. When `a` changes from 1 and 2 to 2 and 4, the release of 1 goes
  // out before the request for 4. Repeating the same list sends nothing.
  expect(await asked(6)).toEqual([
    '63=FT3|64=206|230=1|1=1$7=1|1=1$7=2',
    '63=FT3|64=206|230=1|1=1$7=3',
    '63=FT3|64=206|230=2|1=1$7=1',
    '63=FT3|64=206|230=1|1=1$7=4',
    '63=FT3|64=206|230=2|1=1$7=4',
    '63=FT3|64=206|230=2|1=1$7=2|1=1$7=3',
  ]);
  manager.subscribeLevel2Syms(a, symbols(1));
  manager.subscribeLevel2Syms(b, symbols(2));
  manager.subscribeLevel2Syms(b, symbols(2));
  expect(await asked(2)).toEqual(['63=FT3|64=127|230=1|1=1|7=1', '63=FT3|64=127|230=1|1=1|7=1|1=1|7=2']);
});

test('subscribes everything again after each logon, also after a broken connection', async () => {
  manager.subscribeLevel1Syms({}, symbols(1, 2));
  manager.subscribeLevel2Syms({}, symbols(3));
  await logOn();
  // The subscriptions made before the logon are held back until the feed has replied.
  expect(await asked(1)).toEqual([LOGON]);
  const everything = ['63=FT3|64=206|230=1|1=1$7=1|1=1$7=2', '63=FT3|64=127|230=1|1=1|7=3'];
  send('64=102|70=0');
  expect(await asked(2)).toEqual(everything);

  // Half a frame has arrived when the connection breaks; the next connection must not begin with it.
  lines.at(-1)?.write(Buffer.from('\x0500099half'));
  // Behind unread data, Node.js would take the reset for an orderly end.
  await expect.poll(() => ownEnd?.bytesRead).toBe(lines.at(-1)?.bytesWritten);
  // A reset is an error for the app's end, so it reconnects soon, unlike after the orderly end in
  // a later test.
  lines.at(-1)?.resetAndDestroy();
  expect(await asked(1)).toEqual([LOGON]);
  // The half frame still lacks 95 of its 99 bytes. Had it been kept, it would swallow this reply,
  // and no subscription would follow.
  send('64=102|70=0');
  expect(await asked(2)).toEqual(everything);
});

test('knows a symbol while somebody takes it, its depth while somebody takes that, and nothing after a stop', async () => {
  const [a, b] = [{}, {}];
  manager.subscribeLevel1Syms(a, symbols(1));
  manager.subscribeLevel2Syms(b, symbols(1));
  await logOn();
  const record = '64=128|1=1|7=1|399=1|8=5|380=4-6';
  // The second is nobody's, and the third comes at a level that nobody takes.
  send('64=209|1=1|7=9|399=1|8=7', '64=128|1=1|7=8|399=1|8=7', record);
  await expect.poll(() => known(1)).toEqual([5, 6]);
  // The wanted record is the last in the frame, so the others have been handled by now and were
  // dropped.
  expect([known(8), known(9)]).toEqual([[], []]);

  // Fakes only the timeouts, and only after the record has arrived over the real connection.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const letGo = (time: number) => {
    manager.unsubscribe(b);
    vi.advanceTimersByTime(time);
  };
  // Values outlive their last owner for a moment. Somebody who returns after 900 ms still finds
  // them, and the earlier release no longer counts.
  letGo(900);
  manager.subscribeLevel2Syms(b, symbols(1));
  vi.advanceTimersByTime(5000);
  expect(known(1)).toEqual([5, 6]);
  // Now the time runs out for level 2. Since `a` still holds level 1, only the limit goes and the
  // price stays.
  letGo(1000);
  expect(known(1)).toEqual([5]);
  manager.unsubscribe(a);
  vi.advanceTimersByTime(1000);
  expect(known(1)).toEqual([]);
  vi.useRealTimers();

  manager.subscribeLevel2Syms(b, symbols(1));
  send(record);
  await expect.poll(() => known(1)).toEqual([5, 6]);
  manager.stop();
  expect(known(1)).toEqual([]);
});

test('goes from address to address until one answers, and on from there after a restart', async () => {
  const WFHlinks = 'dead,mute,c';
  configure({ WFHlinks, TCPConnectTimeout: '1000' });
  manager.start('login', port);
  await expect.poll(() => tried).toContain('mute');
  // The one that does answer gets all the time that a busy machine takes.
  configure({ WFHlinks });
  await expect.poll(() => requests).toContain(LOGON);
  expect(tried).toEqual(['dead', 'mute', 'c']);
  manager.stop();
  // The map's only key is the one under which the address is remembered, so its name needn't be
  // known here. The restart goes on with the address after the stored one, which is `c` after
  // `mute`.
  stored.set([...stored.keys()][0] ?? '', 'mute');
  await logOn();
  // The first logon is still in `requests`, so `logOn` didn't wait for the new attempt.
  await expect.poll(() => tried).toEqual(['dead', 'mute', 'c', 'c']);
});

// Without a list, the address that `logOn` passes to `start` is used. After the last entry it
// begins again with the first, but after an unknown address with the second.
test.each([
  ['no list', {}, ['login']],
  ['an address that left the list', { WFHlinks: 'a,b,c', stored: 'gone' }, ['b']],
  ['the last of the list', { WFHlinks: 'a,b,c', stored: 'c' }, ['a']],
])(
  'chooses the address after %s',
  async (_case, { stored: latest, ...entries }: Record<string, string>, expected) => {
    configure({ WFHlinks: '', ...entries });
    if (latest) vi.stubGlobal('localStorage', { getItem: () => latest, setItem: () => undefined });
    await logOn();
    expect(tried).toEqual(expected);
  },
);

test('after a clean close the connection stays closed for a while, unless it is tested, and its prices stay', async () => {
  manager.subscribeLevel1Syms({}, symbols(1));
  await logOn();
  send('64=209|1=1|7=1|399=1|8=5');
  await expect.poll(() => known(1)).toEqual([5]);
  manager.writeToSocket();
  await expect.poll(() => probes).toBe(1);
  lines.at(-1)?.end();
  await once(ownEnd as Socket, 'close');
  // Four times the reconnect interval, so an ordinary retry would have shown up.
  await waitMs(80);
  expect(tried).toHaveLength(1);
  manager.writeToSocket();
  // The second call must not open another connection while the first is doing so.
  manager.writeToSocket();
  await expect.poll(() => requests).toEqual([LOGON, LOGON]);
  expect(tried).toHaveLength(2);
  expect(known(1)).toEqual([5]);
});

test('on another network a price is still known, but nobody trades at it until the feed has sent a new one', async () => {
  manager.subscribeLevel1Syms({}, symbols(1));
  await logOn();
  // Reads the values anew each time, because an object from an earlier call keeps its old
  // `receivedAt`.
  const isTrusted = () => prices.isTrusted(prices.values('{"mktSegId":"1","token":"1"}'));
  send('64=209|1=1|7=1|399=1|8=5');
  await expect.poll(isTrusted).toBe(true);
  manager.renewConnection();
  expect([known(1), isTrusted()]).toEqual([[5], false]);
  // `send` writes to the newest line, which must be the new connection by then.
  await expect.poll(() => lines).toHaveLength(2);
  // The same price again: it is its time of arrival that counts, not a change.
  send('64=209|1=1|7=1|399=1|8=5');
  await expect.poll(isTrusted).toBe(true);
});

test('a stop holds, whether an address is being chosen or the next attempt is due', async () => {
  configure({ WFHlinks: 'dead', TCPReconnectInterval: '200' });
  manager.start('login', port);
  manager.stop();
  await waitMs(40);
  expect(tried).toEqual([]);

  manager.start('login', port);
  await expect.poll(() => tried.length > 0 && ownEnd?.destroyed).toBe(true);
  manager.stop();
  tried = [];
  // Longer than the interval of 200, so an attempt that was still due would be noted.
  await waitMs(250);
  expect(tried).toEqual([]);
});

test('a stop holds against a probe, whether it was sent before or after', async () => {
  const failProbes: (() => void)[] = [];
  // Keeps the callback of each write, so that the test decides when the probe fails. This manager
  // has no logon source and thus sends no logon, which leaves the probe as the only write.
  manager = new StreamingManager((address, _port, events) => {
    tried.push(address);
    queueMicrotask(events.connect);
    const write = (_: unknown, done?: (error: Error) => void) =>
      void failProbes.push(() => done?.(new Error()));
    return { writable: true, write, destroy: () => undefined };
  }, prices);
  manager.start('login', port);
  await waitMs(20);
  manager.writeToSocket();
  manager.stop();
  expect(failProbes).toHaveLength(1);
  // The failure arrives after the stop and would otherwise open the connection again.
  failProbes[0]?.();
  manager.writeToSocket();
  await waitMs(40);
  expect(tried).toHaveLength(1);
});
