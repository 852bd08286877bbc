/*
 * Drives a real server over local TCP, and once over a WebSocket, with a client that builds and
 * parses the frames by itself. Each test starts with a fresh market and a server on a free port.
 * Time and prices advance through `step`, which moves the shared `now` that the market reads as
 * its clock. Received records queue up in the client, and `next` takes them from the front, so a
 * test must account for them in order of arrival.
 */
import { type AddressInfo, connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { deflateSync, inflateSync } from 'node:zlib';
import { type Instrument, Market } from '@sandbox/market/market';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createWebSocketStream, WebSocket, WebSocketServer } from 'ws';
import { overWebSocket } from './connection';
import { FeedServer } from './feedServer';

/**
 * 06:30:05 in UTC is 12:00:05 in India, hence the `120005` that the first test expects.
 */
const NOON = Date.parse('2024-02-28T06:30:05Z');

let now: number;
let market: Market;
let feed: FeedServer;
let port: number;

beforeEach(async () => {
  now = NOON;
  market = new Market({ clock: () => now });
  feed = new FeedServer({
    market,
    checkLogon: async (userID, password) => userID === 'DEMO1' && password === 'pass',
  });
  port = await feed.listen(0);
});

// Breaks the connections that a test left open. Otherwise the TCP server would wait for them
// before it closes.
afterEach(() => feed.close());

/** Asks and reads as any client of the format would, with nothing of the server's own code. */
class Client {
  readonly records: string[] = [];
  /** Reads that ended inside a frame. */
  brokenReads = 0;
  ended: 'no' | 'in order' | 'broken' = 'no';
  private bytes = Buffer.alloc(0);

  constructor(private readonly socket: Duplex) {
    socket.on('data', (data) => this.read(data));
    socket.on('error', () => undefined);
    socket.on('close', (broken: boolean) => {
      this.ended = broken ? 'broken' : 'in order';
    });
  }

  /**
   * The last item holds the length of the whole text, its own digits included. With 32 characters
   * up to and including `65=`, two digits follow, so it says 34.
   */
  send(items: string): void {
    const start = `${items}65=`;
    const payload = deflateSync(start + (start.length + String(start.length).length));
    this.socket.write(
      Buffer.concat([Buffer.from(`\x05${String(payload.length).padStart(5, '0')}`), payload]),
    );
  }

  probe = () => this.socket.write('0');
  end = () => this.socket.end();

  /**
   * Waits for at least `count` records, but removes only that many. Later ones stay for the next
   * call.
   */
  async next(count: number): Promise<string[]> {
    await expect.poll(() => this.records.length).toBeGreaterThanOrEqual(count);
    return this.records.splice(0, count);
  }

  /**
   * Keeps an incomplete frame until more bytes come. In a text of `00003abc`, a separator and
   * `00002de`, the first record begins at 5 and the next length at 0 + 5 + 3 + 1 = 9.
   */
  private read(data: Buffer): void {
    this.bytes = Buffer.concat([this.bytes, data]);
    while (this.bytes.length >= 6) {
      const end = 6 + Number(this.bytes.toString('latin1', 1, 6));
      if (this.bytes.length < end) break;
      const text = inflateSync(this.bytes.subarray(6, end)).toString().slice(1);
      for (let at = 0; at < text.length; ) {
        const length = Number(text.slice(at, at + 5));
        this.records.push(text.slice(at + 5, at + 5 + length));
        at += 5 + length + 1;
      }
      this.bytes = this.bytes.subarray(end);
    }
    if (this.bytes.length > 0) this.brokenReads++;
  }
}

/**
 * The client is made before the wait so that its listeners catch an early error. Waiting for the
 * close event as well keeps a refused connection from hanging the test.
 */
async function join(): Promise<Client> {
  const socket = connect(port, '127.0.0.1');
  const client = new Client(socket);
  await new Promise((resolve) => socket.once('connect', resolve).once('close', resolve));
  return client;
}

async function logOn(): Promise<Client> {
  const client = await join();
  client.send('63=FT3|64=101|67=DEMO1|68=pass|');
  expect(await client.next(1)).toEqual([expect.stringMatching(/^64=102\|70=0\|/)]);
  return client;
}

const first = (text: string): Instrument => {
  const [found] = market.search(text);
  if (!found) throw new Error(`Nothing matches ${text}`);
  return found;
};

/**
 * The first item with this tag counts. The equals sign keeps tag 8 from matching item 80.
 */
const tagged = (record: string | undefined, tag: number) =>
  record
    ?.split('|')
    .find((item) => item.startsWith(`${tag}=`))
    ?.slice(`${tag}=`.length);

/**
 * Each step is a quarter of a second, so 20 steps are five seconds of market time.
 */
function step(times: number): void {
  for (let done = 0; done < times; done++) {
    now += 250;
    market.step();
  }
}

test('a level-2 record carries the whole quote, scaled', async () => {
  const client = await logOn();
  const instrument = first('usdinr');
  const quote = market.quote(instrument);
  client.send(`63=FT3|64=127|230=1|1=13|7=${instrument.token}|`);
  const [record = ''] = await client.next(1);

  const scaled = (price: number) => String(Math.round(price * 10_000));
  expect(Object.fromEntries([64, 1, 7, 399, 73].map((tag) => [tag, tagged(record, tag)]))).toEqual({
    64: '128',
    1: '13',
    7: instrument.token,
    399: '10000',
    73: '2024-02-28 120005',
  });
  expect(tagged(record, 8)).toBe(scaled(quote.lastPrice));
  expect(tagged(record, 76)).toBe(scaled(quote.previousClose));
  expect(Number(tagged(record, 393))).toBeCloseTo(quote.lastPrice - quote.previousClose, 4);
  expect(tagged(record, 380)?.split('-').map(Number)).toEqual([quote.lowerCircuit, quote.upperCircuit]);

  // The items `11=1` and `11=2` open the two sides of the book, so the split yields the head, the
  // bids and the offers.
  const [, bids = '', offers = ''] = record.split(/\|11=[12]/);
  const group = ({ price, quantity, orders }: (typeof quote.bids)[number]) =>
    `12=${quantity}$14=${scaled(price)}$37=${orders}`;
  expect(bids.split('|').filter(Boolean)).toEqual(quote.bids.map(group));
  expect(offers.split('|').filter(Boolean)).toEqual(quote.offers.map(group));
});

test('records follow changes, in broken pieces, until the symbol is let go', async () => {
  const client = await logOn();
  const share = first('arunvi');
  const index = first('dhruva 50');
  client.send(`63=FT3|64=206|230=1|1=1$7=${share.token}|1=1$7=${index.token}|`);
  expect((await client.next(2)).map((record) => tagged(record, 7))).toEqual([share.token, index.token]);

  client.probe();
  // Letting go of the index brings no record, so the next one to arrive answers the level-2
  // request below.
  client.send(`63=FT3|64=206|230=2|1=1$7=${index.token}|`);
  client.send(`63=FT3|64=127|230=1|1=1|7=${index.token}|`);
  expect(tagged((await client.next(1))[0], 64)).toBe('128');

  // Pieces are written in `setImmediate` callbacks, so each round gives them a turn.
  for (let round = 0; round < 60; round++) {
    step(1);
    await new Promise(setImmediate);
  }
  const records = await client.next(50);
  expect(new Set(records.map((record) => `${tagged(record, 64)} ${tagged(record, 7)}`))).toEqual(
    new Set([`209 ${share.token}`, `128 ${index.token}`]),
  );
  // Item 380 is left out when the upper circuit limit is 0, as the test expects for the index.
  expect(records.filter((record) => tagged(record, 7) === index.token && tagged(record, 380))).toEqual([]);
  expect(client.brokenReads).toBeGreaterThan(0);
});

test('a refused logon gets its code and no prices', async () => {
  const client = await join();
  const { token } = first('arunvi');
  client.send('63=FT3|64=101|67=DEMO1|68=wrong|');
  // Gets no reply, as the client isn't logged on: the next two records are both logon replies,
  // with codes 1 and 0.
  client.send(`63=FT3|64=206|230=1|1=1$7=${token}|`);
  client.send('63=FT3|64=101|67=DEMO1|68=pass|');
  expect((await client.next(2)).map((record) => tagged(record, 70))).toEqual(['1', '0']);
  step(20);
  client.send(`63=FT3|64=206|230=1|1=1$7=${token}|`);
  expect(await client.next(1)).toHaveLength(1);
});

test('a flood of requests does not keep another client waiting', async () => {
  const flooding = await logOn();
  const other = await join();
  // `find` runs once for each symbol asked for, so its calls count the flooding requests answered
  // so far.
  const answered = vi.spyOn(market, 'find');
  const { token } = first('arunvi');
  for (let sent = 0; sent < 500; sent++) flooding.send(`63=FT3|64=206|230=1|1=1$7=${token}|`);
  other.send('63=FT3|64=101|67=DEMO1|68=pass|');
  await other.next(1);
  expect(answered.mock.calls.length).toBeLessThan(500);
});

test('a client that leaves no longer keeps its symbols moving', async () => {
  const client = await logOn();
  client.send(`63=FT3|64=206|230=1|1=1$7=${first('arunvi').token}|`);
  await client.next(1);
  const changes = vi.fn();
  market.onPrices(changes);
  step(20);
  expect(changes).toHaveBeenCalled();

  client.end();
  await expect.poll(() => client.ended).toBe('in order');
  // Forgets the calls from before the client left, so that only later ones can fail the test.
  changes.mockClear();
  step(20);
  expect(changes).not.toHaveBeenCalled();
});

test('connections can be dropped, refused and silenced', async () => {
  const one = await logOn();
  feed.dropConnections('broken');
  await expect.poll(() => one.ended).toBe('broken');

  feed.refuseConnections(1);
  const refused = await join();
  await expect.poll(() => refused.ended).toBe('broken');

  const two = await logOn();
  feed.dropConnections('silent');
  // The silent server still reads. It drops the logon reply, then breaks the connection over the
  // second text, whose length is right but whose form is unknown.
  two.send('63=FT3|64=101|67=DEMO1|68=pass|');
  two.send('unreadable|');
  await expect.poll(() => two.ended).toBe('broken');
  expect(two.records).toEqual([]);

  const three = await logOn();
  feed.dropConnections('closed');
  await expect.poll(() => three.ended).toBe('in order');
});

test('a WebSocket carries the same bytes', async () => {
  const server = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  server.on('connection', (socket) => feed.accept(overWebSocket(socket)));
  await new Promise((resolve) => server.once('listening', resolve));
  const socket = new WebSocket(`ws://127.0.0.1:${(server.address() as AddressInfo).port}`);
  const client = new Client(createWebSocketStream(socket));
  client.probe();
  client.send('63=FT3|64=101|67=DEMO1|68=pass|');
  expect(tagged((await client.next(1))[0], 70)).toBe('0');

  const closed = new Promise((resolve) => socket.once('close', resolve));
  feed.dropConnections('broken');
  // 1006 is the code for a WebSocket that ended without a close frame.
  expect(await closed).toBe(1006);
  server.close();
});
