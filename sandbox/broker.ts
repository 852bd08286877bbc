import { Clients } from '@sandbox/accounts';
import { Faults } from '@sandbox/faults';
import { Market } from '@sandbox/market/market';
import { Outbox } from '@sandbox/outbox';
import { Phones } from '@sandbox/phones';
import { PriceFeed } from '@sandbox/priceFeed';
import { PushService } from '@sandbox/push';

/** The update that the next start of the app offers. */
export type UpdateOffer = 'none' | 'optional' | 'mandatory';

/** Everything the sandbox knows, gone when it stops. */
export class Broker {
  readonly clients = new Clients();
  readonly phones = new Phones();
  readonly outbox = new Outbox();
  readonly faults = new Faults();
  readonly pushes = new PushService();
  readonly priceFeed: PriceFeed;
  /** By window; the empty text stands for all that have none of their own. */
  readonly updateOffers = new Map<string, UpdateOffer>();

  constructor(readonly market = new Market()) {
    this.priceFeed = new PriceFeed(market, this.clients);
  }
}
