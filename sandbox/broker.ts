import type { Books } from './books/books';
import { sampleBooks } from './books/sample/sampleBooks';
import { type Client, Clients } from './clients/accounts';
import { Faults } from './faults';
import { PriceFeed } from './feed/priceFeed';
import { Market } from './market/market';
import { Outbox } from './outbox';
import { Phones } from './phones/phones';
import { PushService } from './phones/push';

/** The update that the next start of the app offers. */
export type UpdateOffer = 'none' | 'optional' | 'mandatory';

/** All data of the sandbox. It is lost when the sandbox stops. */
export class Broker {
  readonly clients = new Clients();
  readonly phones = new Phones();
  readonly outbox = new Outbox();
  readonly faults = new Faults();
  readonly pushes = new PushService();
  readonly priceFeed: PriceFeed;
  /** By desk ID. The empty text is the default for all others. */
  readonly updateOffers = new Map<string, UpdateOffer>();
  private readonly books = new Map<Client, Books>();

  constructor(readonly market = new Market()) {
    this.priceFeed = new PriceFeed(market, this.clients);
  }

  updateOffer(deskID = ''): UpdateOffer {
    return this.updateOffers.get(deskID) ?? this.updateOffers.get('') ?? 'none';
  }

  /** Created on first use, to save time at start. */
  booksOf(client: Client): Books {
    const books = this.books.get(client) ?? sampleBooks(client.kind, this.market);
    this.books.set(client, books);
    return books;
  }
}
