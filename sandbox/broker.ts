import { Market } from '@sandbox/market/market';
import { Clients } from './accounts';
import { Faults } from './faults';
import { features } from './handlers';
import { Outbox } from './outbox';
import { Phones } from './phones';
import { PriceFeed } from './priceFeed';
import { PushService } from './push';

/** The update that the next start of the app offers. */
export type UpdateOffer = 'none' | 'optional' | 'mandatory';

/** Everything the sandbox knows, gone when it stops. */
export class Broker {
  readonly features = features;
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
