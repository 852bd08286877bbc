import { STREAMING_TYPE } from '@/constants/codes';
import { type OpenSocket, openSocket } from '@/platform/tcpSocket';
import { type StreamInfo, symbolKey } from '@/utils/symbols';
import { type FeedUser, TcpStreamingSocket } from './connection';
import { type PriceTable, priceTable } from './priceTable';
import type { StreamingResponse } from './records';
import type { StreamLevel } from './requestText';
import { SubscriptionTable } from './SubscriptionTable';

/** Identifies a subscriber. An object, so that two screens can't use the same one by accident. */
export type StreamOwner = object;

export interface StreamedSymbol {
  streamInfo?: StreamInfo | undefined;
}

/** Subscribes to symbols at the price feed, fills the price table, and drops prices that nobody needs. */
export class StreamingManager {
  private readonly level1 = new SubscriptionTable<StreamOwner>((key) => this.forget(key));
  private readonly level2 = new SubscriptionTable<StreamOwner>((key) => this.forget(key));
  private readonly tcpSocketInterface: TcpStreamingSocket;
  private started = false;
  /** Not the opposite of `started`: before the first start, a test of the connection may open it. */
  private isStopped = false;
  private logonSource: () => Promise<FeedUser | undefined> = async () => undefined;

  constructor(
    open: OpenSocket,
    private readonly prices: Pick<PriceTable, 'collect' | 'forget' | 'forgetDepth' | 'forgetAll'>,
  ) {
    this.tcpSocketInterface = new TcpStreamingSocket(open, {
      onMessageRecv: (record) => this.onMessageRecv(record),
      onWebSocketClose: () => this.onWebSocketClose(),
      feedUser: () => this.logonSource(),
    });
  }

  /** The source is asked at every logon, since another client may have logged in. */
  setLogonSource(source: () => Promise<FeedUser | undefined>): void {
    this.logonSource = source;
  }

  /** By default at the last address. */
  start(address?: string, port?: string | number): void {
    if (this.started) return;
    this.started = true;
    this.isStopped = false;
    const socket = this.tcpSocketInterface;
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

  /** Tests the connection and reconnects if it is dead. Not after `stop`: the client may have logged out. */
  writeToSocket(): void {
    const socket = this.tcpSocketInterface;
    if (this.isStopped || socket.isConnectionInitializing()) return;
    socket.writeToSocket((error) => {
      if (!error || this.isStopped || socket.isConnectionInitializing()) return;
      this.started = true;
      socket.openConnection(socket.ipAddress, socket.portNum);
    });
  }

  /** Replaces the owner's symbols. Only those that have no other owner are sent to the feed. */
  subscribeLevel1Syms(owner: StreamOwner, symbols: readonly StreamedSymbol[]): void {
    const { added, released } = this.level1.replace(owner, keysOf(symbols));
    this.send(STREAMING_TYPE.LEVEL_1, false, released);
    this.send(STREAMING_TYPE.LEVEL_1, true, added);
  }

  /** When symbols are added at level 2, the feed needs the whole list again. */
  subscribeLevel2Syms(owner: StreamOwner, symbols: readonly StreamedSymbol[]): void {
    const { added, released } = this.level2.replace(owner, keysOf(symbols));
    this.send(STREAMING_TYPE.LEVEL_2, false, released);
    if (added.length > 0) this.send(STREAMING_TYPE.LEVEL_2, true, this.level2.keys());
  }

  unsubscribe(owner: StreamOwner): void {
    this.subscribeLevel1Syms(owner, []);
    this.subscribeLevel2Syms(owner, []);
  }

  /** Records may still arrive for a symbol that was unsubscribed. */
  private onMessageRecv(record: StreamingResponse): void {
    const { streaming_type: type, sym } = record;
    if (type === STREAMING_TYPE.LOGON) this.subscribeAll();
    else if (type === STREAMING_TYPE.LEVEL_1 && this.level1.isHeld(sym)) this.prices.collect(record);
    else if (type === STREAMING_TYPE.LEVEL_2 && this.level2.isHeld(sym)) this.prices.collect(record);
  }

  /** Drops depth and circuit limits with the last level 2 owner, and the price with the last owner of any level. */
  private forget(key: string): void {
    if (!this.level2.isAbandoned(key)) return;
    if (this.level1.isAbandoned(key)) this.prices.forget(key);
    else this.prices.forgetDepth(key);
  }

  private subscribeAll(): void {
    this.send(STREAMING_TYPE.LEVEL_1, true, this.level1.keys());
    this.send(STREAMING_TYPE.LEVEL_2, true, this.level2.keys());
  }

  private onWebSocketClose(): void {
    if (!this.isStopped) this.tcpSocketInterface.reconnect();
  }

  private send(level: StreamLevel, subscribe: boolean, keys: readonly string[]): void {
    if (keys.length === 0) return;
    const symbols = keys.map((key): StreamInfo => JSON.parse(key));
    this.tcpSocketInterface.sendReq(level, subscribe, symbols);
  }
}

function keysOf(symbols: readonly StreamedSymbol[]): string[] {
  return symbols.flatMap(({ streamInfo }) => (streamInfo ? [symbolKey(streamInfo)] : []));
}

export const streamingManager = new StreamingManager(openSocket, priceTable);
