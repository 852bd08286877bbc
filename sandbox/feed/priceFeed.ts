import type { Clients } from '@sandbox/clients/accounts';
import type { Faults } from '@sandbox/faults';
import { overWebSocket } from '@sandbox/feed/connection';
import { FeedServer } from '@sandbox/feed/feedServer';
import type { Market } from '@sandbox/market/market';
import { Lines } from '@sandbox/phones/lines';
import type { FastifyInstance } from 'fastify';

/** What a phone finds: prices that move, one record for each request, or no feed at all. */
export const FEED_STATES = ['ticking', 'still', 'down'] as const;
export type FeedState = (typeof FEED_STATES)[number];

/** The market's prices on plain TCP for phones, and the same bytes over WebSockets for browsers. */
export class PriceFeed {
  /** Of the plain TCP feed; known once it listens. */
  port = 0;
  private readonly feed: FeedServer;
  private readonly lines = new Lines();
  /** By window; the empty text stands for all that have none of their own. */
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
    this.port = await this.feed.listen(port, host);
    this.market.start();
  }

  /** Every configured address is a path here, so that a fault can concern one of them. */
  serve(server: FastifyInstance, faults: Faults): void {
    const path = '/phone/:desk/feed/:address/:port';
    server.get<{ Params: { desk: string; address: string } }>(
      path,
      { websocket: true },
      (line, { params }) => {
        const fault = faults.take(`/feed/${params.address}`, params.desk);
        if (fault?.kind === 'silence') return;
        if ((fault && fault.kind !== 'delay') || this.stateOf(params.desk) === 'down')
          return line.terminate();
        const accept = () => {
          this.lines.add(params.desk, line);
          this.feed.accept(overWebSocket(line), () => this.stateOf(params.desk) === 'ticking');
          line.resume();
        };
        if (!fault) return accept();
        // What the phone says meanwhile waits in the line.
        line.pause();
        setTimeout(accept, fault.milliseconds);
      },
    );
  }

  /** Breaks the lines that are open; the app is expected to come back. */
  drop(deskID?: string): void {
    if (deskID === undefined) this.feed.dropConnections();
    for (const line of this.lines.of(deskID)) line.terminate();
  }

  turn(state: FeedState, deskID?: string): void {
    this.states.set(deskID ?? '', state);
    if (state === 'down') this.drop(deskID);
  }

  private stateOf(deskID: string): FeedState {
    return this.states.get(deskID) ?? this.states.get('') ?? 'ticking';
  }

  async close(): Promise<void> {
    this.market.stop();
    await this.feed.close();
  }
}
