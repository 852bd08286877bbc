import { strFromU8 } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_STORE } from '@/constants/localStore';
import { coverApp } from '@/platform/appState.web';
import { removeItem } from '@/platform/storage';
import type { SocketEvents } from '@/platform/tcpSocket';
import {
  doubtPassword,
  doubtSession,
  feedLogon,
  needsPassword,
  trustPassword,
  trustSession,
} from '@/services/session/passwordNeed';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';
import { symbolKey } from '@/utils/symbols';
import type { FeedUser } from './connection';
import { frameOf } from './frames';
import { inflate } from './inflate';
import { StreamingManager } from './manager';
import { PriceTable } from './priceTable';

const WATCHLIST = {};
const SYMBOL = { streamInfo: { mktSegId: '1', token: '22' } };
const price = (paise: number) => `64=209|1=1|7=22|399=100|8=${paise}`;
const ANSWER = '64=102|70=0';
const REFUSAL = '64=102|70=1';

/** What the feed does with a request of the app. The default: it answers like one whose market is closed. */
let onRequest: (type: 'logon' | 'subscription') => void;
let events: SocketEvents;
/** Seconds since the start at which the app connected or logged on. */
let connected: number[];
let logons: number[];
let started: number;
let user: () => Promise<FeedUser | undefined>;
let manager: StreamingManager;
let prices: PriceTable;

vi.mock('@/services/userPreferences/userPreferences', () => ({ feedCredentials: () => user() }));

function send(...records: string[]): void {
  const frame = frameOf(records.map((each) => `\n${String(each.length).padStart(5, '0')}${each}`).join(''));
  if (frame) events.data(frame);
}
const seconds = () => (Date.now() - started) / 1000;
const pass = (time: number) => vi.advanceTimersByTimeAsync(time * 1000);
/** The client leaves the app for so many seconds, and the phone then sleeps for others. */
const away = async (time: number, asleep = 0) => {
  manager.stop();
  await pass(time);
  vi.setSystemTime(Date.now() + asleep * 1000);
  manager.start();
};
const isTrusted = () => prices.isTrusted(prices.values(symbolKey(SYMBOL.streamInfo)));

beforeEach(async () => {
  vi.useFakeTimers();
  const stored = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
  rootStore.dispatch(storeLoginStatus(true));
  await trustSession();
  user = async () => ({ userName: 'ASHA', password: 'secret' });
  onRequest = (type) => send(type === 'logon' ? ANSWER : price(500));
  begin();
  manager.subscribeLevel1Syms(WATCHLIST, [SYMBOL]);
  manager.start('feed', 1);
  await pass(0);
  return () => {
    manager.stop();
    vi.useRealTimers();
  };
});

/** Starts the app anew. */
function begin(): void {
  [connected, logons, started] = [[], [], Date.now()];
  prices = new PriceTable();
  manager = new StreamingManager((_address, _port, own) => {
    events = own;
    connected.push(seconds());
    queueMicrotask(own.connect);
    const write = (frame: Uint8Array) => {
      const text = strFromU8(inflate(frame.subarray(6)));
      const isLogon = text.includes('64=101');
      if (isLogon) logons.push(seconds());
      const endsSubscription = text.includes('|230=2|');
      if (!endsSubscription) queueMicrotask(() => onRequest(isLogon ? 'logon' : 'subscription'));
    };
    return { writable: true, write, destroy: () => undefined };
  }, prices);
  manager.setLogonSource({ user: feedLogon, doubt: doubtPassword, trust: trustPassword });
}

test('a silent feed is asked for a sign of life ever more rarely, until a price moves by itself', async () => {
  await pass(1000);
  expect(logons).toEqual([0, 15, 45, 105, 225, 465, 765]);
  expect(connected).toEqual([0]);
  send(price(501));
  await pass(40);
  expect(logons.slice(7)).toEqual([1015]);
});

test('a dead connection is replaced, and no order takes its price until the feed has sent another', async () => {
  const alive = onRequest;
  onRequest = () => undefined;
  await pass(24);
  expect([connected, isTrusted()]).toEqual([[0], true]);
  await pass(1);
  expect([connected, isTrusted()]).toEqual([[0, 25], false]);
  onRequest = alive;
  await pass(30);
  expect([connected, isTrusted()]).toEqual([[0, 25], true]);
});

test('after an orderly close the app comes back later each time, though the price has moved meanwhile', async () => {
  let paise = 500;
  onRequest = (type) => {
    if (type === 'logon') return send(ANSWER);
    send(price(++paise));
    events.close(false);
  };
  events.close(false);
  await pass(300);
  expect(connected).toEqual([0, 15, 45, 105, 225]);
});

test.each<[string, () => unknown, number[]]>([
  ['is in doubt', doubtSession, [0]],
  ['was refused', () => (onRequest = () => send(REFUSAL)), [0, 15, 25]],
])(
  'a password that %s is not sent again and again, and no order takes the last price',
  async (_, doubt, expected) => {
    doubt();
    await pass(1000);
    expect(isTrusted()).toBe(false);
    manager.renewConnection();
    await pass(1000);
    manager.stop();
    manager.start();
    await pass(1000);
    expect([connected, logons]).toEqual([[0, 1000, 2000], expected]);
  },
);

test('a refused password goes out once more, however often the client or the line comes back', async () => {
  onRequest = () => send(REFUSAL);
  await pass(15);
  const returns = [
    () => manager.renewConnection(),
    () => away(0),
    () => events.close(false),
    () => manager.writeToSocket(),
    () => events.close(true),
  ];
  for (const comeBack of [...returns, ...returns, ...returns]) {
    void comeBack();
    await pass(4);
  }
  await pass(1000);
  expect(logons).toEqual([0, 15, 27]);
  expect(await needsPassword()).toBe(true);
});

test.each<[string, () => unknown, number[]]>([
  ['stays', () => undefined, [0, 10]],
  ['is away for a moment', () => away(3), [0, 10]],
  ['is away for longer', () => away(60), [0, 60]],
  ['lets the phone sleep, which stops its timers', () => away(0, 60), [0, 60]],
  [
    'is just leaving when it is time',
    async () => {
      coverApp(true);
      await pass(10);
      coverApp(false);
      await away(1);
    },
    [0, 11],
  ],
  [
    'leaves while the password is being read',
    async () => {
      const read = user;
      let tell = () => {};
      user = () => new Promise((resolve) => (tell = () => resolve(read())));
      await pass(10);
      const back = away(1);
      tell();
      user = read;
      await back;
    },
    [0, 11],
  ],
  [
    'looks at a screen without prices meanwhile',
    async () => {
      manager.unsubscribe(WATCHLIST);
      await pass(11);
      await away(0);
      manager.subscribeLevel1Syms(WATCHLIST, [SYMBOL]);
    },
    [0, 10, 11],
  ],
])(
  'a feed that refuses the password for a moment has prices again for whoever %s',
  async (_, leave, expected) => {
    manager.stop();
    begin();
    const good = onRequest;
    onRequest = () => send(REFUSAL);
    manager.subscribeLevel1Syms(WATCHLIST, [SYMBOL]);
    manager.start('feed', 1);
    await pass(0);
    expect([await needsPassword(), isTrusted()]).toEqual([true, false]);
    onRequest = good;
    await leave();
    await pass(12);
    expect(logons).toEqual(expected);
    expect([await needsPassword(), isTrusted()]).toEqual([false, true]);
  },
);

test('the next client has two tries of their own, and none for the client before', async () => {
  onRequest = () => send(REFUSAL);
  await pass(15);
  manager.stop();
  await pass(3);
  await trustSession();
  manager.start();
  await pass(1000);
  expect(logons).toEqual([0, 15, 18, 28]);
});

test.each([
  ['all the same', true, [0, 3, 4]],
  ['never', false, [0, 3]],
])(
  'after an unknown first answer, the password is good until a price was asked for: it comes %s',
  async (_, comes, expected) => {
    manager.stop();
    await removeItem(LOCAL_STORE.GOOD_LOGON);
    begin();
    onRequest = (type) => (type === 'logon' ? send('64=102|70=7') : comes && send(price(500)));
    manager.start('feed', 1);
    await pass(3);
    manager.renewConnection();
    await pass(0);
    manager.subscribeLevel1Syms({}, [SYMBOL]);
    await pass(1);
    manager.renewConnection();
    await pass(1);
    expect(logons).toEqual(expected);
  },
);

test('a feed that sends prices has not refused the password, whatever its answer says', async () => {
  onRequest = (type) => send(type === 'logon' ? '64=102|70=1' : price(500));
  await pass(200);
  expect(logons).toEqual([0, 15, 45, 105]);
});

/** A connection whose logons get these answers. A price follows each of them. */
async function connectFor(...answers: number[]): Promise<void> {
  manager.renewConnection();
  for (const status of answers) {
    onRequest = (type) => type === 'logon' && send(`64=102|70=${status}`);
    await pass(60);
    send(price(500));
  }
}

test.each([
  { earlier: [[0]], answer: 1, isRefusal: true },
  { earlier: [[0], [1]], answer: 0, isRefusal: true },
  { earlier: [[0], [1]], answer: 1, isRefusal: false },
  // The password was changed, and the last price was on its way already.
  { earlier: [[0, 1]], answer: 1, isRefusal: true },
  { earlier: [[0, 1], [1]], answer: 1, isRefusal: false },
])(
  'the feed’s answers are known at the next start, before any price: %j',
  async ({ earlier, answer, isRefusal }) => {
    for (const answers of earlier) await connectFor(...answers);
    manager.stop();
    await trustSession();
    begin();
    onRequest = () => setTimeout(() => send(`64=102|70=${answer}`));
    manager.start('feed', 1);
    await pass(300);
    expect(logons.map(Math.round)).toEqual(isRefusal ? [0, 10] : [0, 15, 45, 105, 225]);
    expect(await needsPassword()).toBe(isRefusal);
  },
);

test('a log-off while the app asks for a sign of life is the end of it', async () => {
  let tell = (_: FeedUser) => {};
  user = () => new Promise((resolve) => (tell = resolve));
  await pass(15);
  manager.stop();
  manager.renewConnection();
  tell({ userName: 'NEXT', password: 'client' });
  await pass(1000);
  expect([connected, logons]).toEqual([[0], [0]]);
});

test('a new network means a new connection at once', async () => {
  await pass(3);
  manager.renewConnection();
  await pass(1);
  expect([connected, logons]).toEqual([
    [0, 3],
    [0, 3],
  ]);
});

test('answers that nobody asked for bring no subscriptions, and a flood of records ends the connection', async () => {
  onRequest = vi.fn();
  send(...Array<string>(1000).fill(ANSWER));
  await pass(1);
  expect(onRequest).not.toHaveBeenCalled();
  expect(connected).toEqual([0]);

  send(...Array<string>(1001).fill(price(500)));
  await pass(15);
  expect(connected).toEqual([0, 16]);
});
