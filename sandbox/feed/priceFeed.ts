import type { Clients } from '@sandbox/clients/accounts';
import type { Faults } from '@sandbox/faults';
import { type FeedConnection, overWebSocket } from '@sandbox/feed/connection';
import { type ConnectionEnd, FeedServer } from '@sandbox/feed/feedServer';
import type { Market } from '@sandbox/market/market';
import type { FastifyInstance } from 'fastify';

/** How the feed behaves: prices move, each request gets one record, or nothing can connect. */
export const FEED_STATES = ['ticking', 'still', 'down'] as const;
export type FeedState = (typeof FEED_STATES)[number];

/** The market's prices on plain TCP for phones, and the same bytes over WebSockets for browsers. */
export class PriceFeed {
  /** The TCP port. Set once it listens. */
  port = 0;
  private readonly feed: FeedServer;
  /** The desk IDs of phones in a browser. */
  private readonly desks = new WeakMap<FeedConnection, string>();
  /** By desk ID. The empty text is the default for all others. */
  private readonly states = new Map<string, FeedState>();

  constructor(
    private readonly market: Market,
    clients: Clients,
  ) {
    const checkLogon = (userName: string, password: string) =>
      clients.all().some((client) => client.name === userName && client.password === password);
    this.feed = new FeedServer({ market, checkLogon });
  }

  async listen(port: number, host: string): Promise<void> {
    this.port = await this.feed.listen(port, host, (connection) => this.accept(connection));
    this.market.start();
  }

  /** Each configured address has its own path, so that a fault can be set for one of them. */
  serve(server: FastifyInstance, faults: Faults): void {
    const path = '/phone/:desk/feed/:address/:port';
    server.get<{ Params: { desk: string; address: string } }>(
      path,
      { websocket: true },
      (socket, { params }) => {
        const fault = faults.take(`/feed/${params.address}`, params.desk);
        if (fault?.kind === 'silence') return;
        if (fault && fault.kind !== 'delay') return socket.terminate();
        const accept = () => {
          this.accept(overWebSocket(socket), params.desk);
          socket.resume();
        };
        if (!fault) return accept();
        // The phone's messages wait until then.
        socket.pause();
        setTimeout(accept, fault.milliseconds);
      },
    );
  }

  /** Ends the open connections. The app should reconnect. */
  drop(how: ConnectionEnd, deskID?: string): void {
    this.feed.dropConnections(how, (each) => deskID === undefined || this.desks.get(each) === deskID);
  }

  turn(state: FeedState, deskID?: string): void {
    this.states.set(deskID ?? '', state);
    if (state === 'down') this.drop('broken', deskID);
  }

  stateOf(deskID = ''): FeedState {
    return this.states.get(deskID) ?? this.states.get('') ?? 'ticking';
  }

  private accept(connection: FeedConnection, deskID?: string): void {
    if (deskID !== undefined) this.desks.set(connection, deskID);
    if (this.stateOf(deskID) === 'down') connection.abort();
    else this.feed.accept(connection, () => this.stateOf(deskID) === 'ticking');
  }

  async close(): Promise<void> {
    this.market.stop();
    await this.feed.close();
  }
}
