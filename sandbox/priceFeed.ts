import { overWebSocket } from '@sandbox/feed/connection';
import { FeedServer } from '@sandbox/feed/feedServer';
import type { Market } from '@sandbox/market/market';
import type { FastifyInstance } from 'fastify';
import type { Clients } from './accounts';
import type { Faults } from './faults';
import { Lines } from './lines';

/** The market's prices on plain TCP for phones, and the same bytes over WebSockets for browsers. */
export class PriceFeed {
  /** Of the plain TCP feed; known once it listens. */
  port = 0;
  private readonly feed: FeedServer;
  private readonly lines = new Lines();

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
        if (fault && fault.kind !== 'delay') return line.terminate();
        const accept = () => {
          this.lines.add(params.desk, line);
          this.feed.accept(overWebSocket(line));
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

  async close(): Promise<void> {
    this.market.stop();
    await this.feed.close();
  }
}
