import { STREAMING_TYPE } from '@/constants/codes';
import { type OpenSocket, openSocket } from '@/platform/tcpSocket';
import { type StreamInfo, symbolKey } from '@/utils/symbols';
import { type FeedUser, TcpStreamingSocket } from './connection';
import { type PriceTable, priceTable } from './priceTable';
import type { StreamingResponse } from './records';
import type { StreamLevel } from './requestText';
import { SubscriptionTable } from './SubscriptionTable';

const { LEVEL_1, LEVEL_2, LOGON } = STREAMING_TYPE;

/** Identifies a subscriber. An object, so that two screens can't use the same one by accident. */
export type StreamOwner = object;

export interface StreamedSymbol {
  streamInfo?: StreamInfo | undefined;
}

interface LogonSource {
  /**
   * Asked at every logon, since another client may have logged in. Names nobody to prevent one. While the logon
   * `isWanted`, whoever is named is logged on at once.
   */
  user(isWanted: () => boolean): Promise<FeedUser | undefined>;
  /** The feed refuses the password. Called again with each subscription, until there is another answer. */
  doubt?(logOnAgain: () => void): void;
  /** The feed accepts the password. Called again with each price. */
  trust?(): void;
}

/** Subscribes to symbols at the price feed, fills the price table, and drops prices that nobody needs. */
export class StreamingManager {
  private readonly level1 = new SubscriptionTable<StreamOwner>((key) => this.forget(key));
  private readonly level2 = new SubscriptionTable<StreamOwner>((key) => this.forget(key));
  private readonly tables = { [LEVEL_1]: this.level1, [LEVEL_2]: this.level2 };
  /** A subscription is answered with one record for each symbol, even while the market is closed. */
  private readonly unanswered = { [LEVEL_1]: new Set<string>(), [LEVEL_2]: new Set<string>() };
  private readonly tcpSocketInterface: TcpStreamingSocket;
  private started = false;
  /** Not the opposite of `started`: before the first start, a test of the connection may open it. */
  private isStopped = false;
  private logonSource: LogonSource = { user: async () => undefined };

  constructor(
    open: OpenSocket,
    private readonly prices: Pick<
      PriceTable,
      'collect' | 'forget' | 'forgetDepth' | 'forgetAll' | 'distrust'
    >,
  ) {
    this.tcpSocketInterface = new TcpStreamingSocket(open, {
      onMessageRecv: (record) => this.onMessageRecv(record),
      onSilence: () => this.prices.distrust(),
      feedUser: (isWanted) => this.logonSource.user(isWanted),
      onRefused: (logOnAgain) => {
        this.prices.forgetAll();
        this.logonSource.doubt?.(logOnAgain);
      },
      onAccepted: () => this.logonSource.trust?.(),
    });
  }

  setLogonSource(source: LogonSource): void {
    this.logonSource = source;
  }

  /** By default at the last address. */
  start(address?: string, port?: string | number): void {
    if (this.started) return;
    this.started = true;
    this.isStopped = false;
    const socket = this.tcpSocketInterface;
    socket.expectPrices();
    if (!socket.isConnected()) {
      socket.openConnection(address ?? socket.ipAddress, Number(port ?? socket.portNum));
    }
  }

  /**
   * Keeps the subscriptions, which are sent again after the next start, but drops all prices: the feed may start again
   * on another day or for another client.
   */
  stop(): void {
    if (!this.started) return;
    this.started = false;
    this.isStopped = true;
    this.tcpSocketInterface.stop();
    this.prices.forgetAll();
  }

  /** For a phone that has another network: the old connection is dead, even if nobody has said so or knows since when. */
  renewConnection(): void {
    if (!this.started) return;
    this.prices.distrust();
    this.tcpSocketInterface.reconnect();
  }

  /** Tests the connection and reconnects if it is closed. Not after `stop`: the client may have logged out. */
  writeToSocket(): void {
    const socket = this.tcpSocketInterface;
    if (this.isStopped || socket.isConnectionInitializing()) return;
    socket.writeToSocket((error) => {
      if (!error || this.isStopped || socket.isConnectionInitializing()) return;
      this.started = true;
      socket.reconnect();
    });
  }

  /** Replaces the owner's symbols. Only those that have no other owner are sent to the feed. */
  subscribeLevel1Syms(owner: StreamOwner, symbols: readonly StreamedSymbol[]): void {
    const { added, released } = this.level1.replace(owner, keysOf(symbols));
    this.send(LEVEL_1, false, released);
    this.send(LEVEL_1, true, added);
  }

  /** When symbols are added at level 2, the feed needs the whole list again. */
  subscribeLevel2Syms(owner: StreamOwner, symbols: readonly StreamedSymbol[]): void {
    const { added, released } = this.level2.replace(owner, keysOf(symbols));
    this.send(LEVEL_2, false, released);
    if (added.length > 0) this.send(LEVEL_2, true, this.level2.keys());
  }

  unsubscribe(owner: StreamOwner): void {
    this.subscribeLevel1Syms(owner, []);
    this.subscribeLevel2Syms(owner, []);
  }

  /** Records may still arrive for a symbol that was unsubscribed. */
  private onMessageRecv(record: StreamingResponse): void {
    const { streaming_type: type, sym } = record;
    if (type === LOGON) this.subscribeAll();
    else if (type !== '' && this.tables[type].isHeld(sym)) {
      const answersOnly = this.unanswered[type].delete(sym);
      const moved = this.prices.collect(record);
      if (moved && !answersOnly) this.tcpSocketInterface.expectPrices();
    }
  }

  /** Drops depth and circuit limits with the last level 2 owner, and the price with the last owner of any level. */
  private forget(key: string): void {
    if (!this.level2.isAbandoned(key)) return;
    if (this.level1.isAbandoned(key)) this.prices.forget(key);
    else this.prices.forgetDepth(key);
  }

  private subscribeAll(): void {
    this.send(LEVEL_1, true, this.level1.keys());
    this.send(LEVEL_2, true, this.level2.keys());
  }

  private send(level: StreamLevel, subscribe: boolean, keys: readonly string[]): void {
    if (keys.length === 0) return;
    if (subscribe) for (const key of keys) this.unanswered[level].add(key);
    const symbols = keys.map((key): StreamInfo => JSON.parse(key));
    this.tcpSocketInterface.sendReq(level, subscribe, symbols);
  }
}

function keysOf(symbols: readonly StreamedSymbol[]): string[] {
  return symbols.flatMap(({ streamInfo }) => (streamInfo ? [symbolKey(streamInfo)] : []));
}

export const streamingManager = new StreamingManager(openSocket, priceTable);
