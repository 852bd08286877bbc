/*
 * Turns the bytes of one client into answers. Each piece of data goes through `receive`, which
 * reads requests from it, and `answer`, which checks a logon or changes the subscriptions. Price
 * records leave by `send`, either in reply to a request or when the market reports changes, and
 * only for symbols in `watched`. Its maps also hold the functions that end the market's watch, so
 * an entry must not be dropped without calling its function.
 */
import { setImmediate as othersTurn } from 'node:timers/promises';
import type { Instrument, Market } from '@sandbox/market/market';
import type { FeedConnection } from './connection';
import { frames, LOGON_STATUS, logonRecord, priceRecord } from './records';
import { type FeedRequest, RequestReader, readRequest } from './requests';

export type CheckLogon = (userID: string, password: string) => boolean | Promise<boolean>;

/** A client's connection to the feed, with its logon and its subscriptions. */
export class FeedSession {
  private readonly reader = new RequestReader();
  /** The subscribed symbols of each level, with the function that ends the subscription. */
  private readonly watched = { 1: new Map<Instrument, () => void>(), 2: new Map<Instrument, () => void>() };
  /**
   * The chain handles pieces of data one after another, so a subscription waits until the logon
   * before it has been checked.
   */
  private answered = Promise.resolve();
  private loggedOn = false;
  private closed = false;

  constructor(
    private readonly connection: FeedConnection,
    private readonly market: Market,
    private readonly checkLogon: CheckLogon,
    private readonly write: (bytes: Uint8Array) => void,
    private readonly ticks: () => boolean,
  ) {
    connection.onData((bytes) => {
      this.answered = this.answered.then(() => this.receive(bytes));
    });
    connection.onClose(() => {
      this.closed = true;
      this.forgetSymbols();
    });
  }

  sendChanges(changed: Instrument[]): void {
    if (this.ticks()) this.send([1, 2], changed);
  }

  private async receive(bytes: Uint8Array): Promise<void> {
    try {
      for (const text of this.reader.read(bytes)) {
        await this.answer(readRequest(text));
        // A flood of requests must not keep everybody else waiting.
        await othersTurn();
      }
    } catch {
      this.connection.abort();
    }
  }

  private async answer(request: FeedRequest): Promise<void> {
    if (request.type === 'logon') {
      this.loggedOn = await this.checkLogon(request.userID, request.password);
      // A failed logon also ends the subscriptions of an earlier successful one.
      if (!this.loggedOn) this.forgetSymbols();
      const status = this.loggedOn ? LOGON_STATUS.accepted : LOGON_STATUS.refused;
      for (const frame of frames([logonRecord(status)])) this.write(frame);
      return;
    }
    // Requests may still be queued when the connection closes. A watch begun then would stay, as
    // `forgetSymbols` has already run.
    if (!this.loggedOn || this.closed) return;
    const { level, subscribe } = request;
    const instruments = request.symbols
      .map(({ mktSegId, token }) => this.market.find(mktSegId, token))
      .filter((instrument) => instrument !== undefined);
    for (const instrument of instruments) {
      // Ends an earlier watch first, so that asking twice for a symbol doesn't lose its release
      // function.
      this.watched[level].get(instrument)?.();
      this.watched[level].delete(instrument);
      if (subscribe) this.watched[level].set(instrument, this.market.watch(instrument));
    }
    // After unsubscribing, `send` finds none of the symbols in `watched` and writes nothing.
    this.send([level], instruments);
  }

  private send(levels: (1 | 2)[], instruments: Instrument[]): void {
    const records = levels.flatMap((level) =>
      instruments
        .filter((instrument) => this.watched[level].has(instrument))
        .map((instrument) => priceRecord(instrument, this.market.quote(instrument), level)),
    );
    for (const frame of frames(records)) this.write(frame);
  }

  private forgetSymbols(): void {
    for (const symbols of [this.watched[1], this.watched[2]]) {
      for (const release of symbols.values()) release();
      symbols.clear();
    }
  }
}
