import { type AddressInfo, createServer, type Server } from 'node:net';
import type { Market } from '@sandbox/market/market';
import { seededRandom } from '@sandbox/market/random';
import { type FeedConnection, overTcp, writeInPieces } from './connection';
import { type CheckLogon, FeedSession } from './feedSession';

interface FeedServerOptions {
  market: Market;
  checkLogon: CheckLogon;
  /** Determines where the sent bytes are split. */
  seed?: number;
}

/** With an error, in good order, or without a word: the connection stays open, but nothing is sent any more. */
export const CONNECTION_ENDS = ['broken', 'closed', 'silent'] as const;
export type ConnectionEnd = (typeof CONNECTION_ENDS)[number];

/** The server of the price feed. Accepts TCP connections and, by `accept`, others. */
export class FeedServer {
  private refusals = 0;
  private readonly random: () => number;
  private readonly sessions = new Map<FeedConnection, FeedSession>();
  private readonly silent = new WeakSet<FeedConnection>();
  private readonly servers: Server[] = [];
  private readonly stopListening: () => void;

  constructor(private readonly options: FeedServerOptions) {
    this.random = seededRandom(options.seed ?? 1);
    this.stopListening = options.market.onPrices((changed) => {
      for (const session of this.sessions.values()) session.sendChanges(changed);
    });
  }

  /** If `ticks` returns false, the client only gets one record for each subscribed symbol. */
  accept(connection: FeedConnection, ticks = () => true): void {
    if (this.refusals > 0) {
      this.refusals--;
      connection.abort();
      return;
    }
    const write = writeInPieces(connection, this.random);
    const { market, checkLogon } = this.options;
    const send = (bytes: Uint8Array) => {
      if (!this.silent.has(connection)) write(bytes);
    };
    const session = new FeedSession(connection, market, checkLogon, send, ticks);
    this.sessions.set(connection, session);
    connection.onClose(() => this.sessions.delete(connection));
  }

  /** Listens for TCP. Port 0 takes any free one. Resolves to the port. */
  async listen(
    port: number,
    host = '127.0.0.1',
    accept = (connection: FeedConnection) => this.accept(connection),
  ): Promise<number> {
    const server = createServer((socket) => accept(overTcp(socket)));
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject);
      server.listen(port, host, resolve);
    });
    this.servers.push(server);
    return (server.address() as AddressInfo).port;
  }

  /** By default, all of them. */
  dropConnections(how: ConnectionEnd, isMeant: (connection: FeedConnection) => boolean = () => true): void {
    for (const connection of [...this.sessions.keys()].filter(isMeant)) {
      if (how === 'silent') this.silent.add(connection);
      else if (how === 'closed') connection.end();
      else connection.abort();
    }
  }

  refuseConnections(count: number): void {
    this.refusals = count;
  }

  async close(): Promise<void> {
    this.stopListening();
    this.dropConnections('broken');
    await Promise.all(this.servers.map((server) => new Promise((resolve) => server.close(resolve))));
  }
}
