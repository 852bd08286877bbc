import { STREAMING_TYPE } from '@/constants/codes';
import { recordError } from '@/platform/crashReporter';
import { type OpenSocket, openSocket } from '@/platform/tcpSocket';
import { type StreamInfo, symbolKey } from '@/utils/symbols';
import { type FeedUser, TcpStreamingSocket } from './connection';
import type { StreamingResponse } from './records';
import type { StreamLevel } from './requestText';
import { SubscriptionTable } from './SubscriptionTable';

/** A screen that takes prices. The record itself is the owner, so two screens never share one by name. */
export interface StreamOwner {
  cb(record: StreamingResponse): void;
}

export interface StreamedSymbol {
  streamInfo?: StreamInfo | undefined;
}

/** Owns the live prices: who wants what, what is asked of the feed, and who gets each record. */
export class StreamingManager {
  private readonly level1 = new SubscriptionTable<StreamOwner>();
  private readonly level2 = new SubscriptionTable<StreamOwner>();
  private readonly tcpSocketInterface: TcpStreamingSocket;
  private started = false;
  private isStopped = false;
  private logonSource: () => Promise<FeedUser | undefined> = async () => undefined;

  constructor(open: OpenSocket) {
    this.tcpSocketInterface = new TcpStreamingSocket(open, {
      onMessageRecv: (record) => this.onMessageRecv(record),
      onWebSocketClose: () => this.onWebSocketClose(),
      feedUser: () => this.logonSource(),
    });
  }

  /** Asked at every logon, so that it names the client who is in by then. */
  setLogonSource(source: () => Promise<FeedUser | undefined>): void {
    this.logonSource = source;
  }

  /** Without an address the latest login's is taken. */
  start(address?: string, port?: string | number): void {
    if (this.started) return;
    this.started = true;
    this.isStopped = false;
    const socket = this.tcpSocketInterface;
    if (!socket.isConnected()) {
      socket.openConnection(address ?? socket.ipAddress, Number(port ?? socket.portNum));
    }
  }

  /** The subscriptions stay and go out again after the next start. */
  stop(): void {
    if (!this.started) return;
    this.started = false;
    this.isStopped = true;
    this.tcpSocketInterface.stop();
  }

  /** Probes the line and opens it anew when it is dead. A stop holds: the client may have logged out. */
  writeToSocket(): void {
    if (this.isStopped || this.tcpSocketInterface.isConnectionInitializing()) return;
    this.tcpSocketInterface.writeToSocket((error) => {
      if (!error || this.isStopped || this.tcpSocketInterface.isConnectionInitializing()) return;
      this.stop();
      this.start();
    });
  }

  /** Makes the list the owner's; the feed is asked only for symbols that nobody had. */
  subscribeLevel1Syms(owner: StreamOwner, symbols: readonly StreamedSymbol[]): void {
    const { added, released } = this.level1.replace(owner, keysOf(symbols));
    this.send(STREAMING_TYPE.LEVEL_1, false, released);
    this.send(STREAMING_TYPE.LEVEL_1, true, added);
  }

  /** The feed wants the whole list of level 2 each time it grows. */
  subscribeLevel2Syms(owner: StreamOwner, symbols: readonly StreamedSymbol[]): void {
    const { added, released } = this.level2.replace(owner, keysOf(symbols));
    this.send(STREAMING_TYPE.LEVEL_2, false, released);
    if (added.length > 0) this.send(STREAMING_TYPE.LEVEL_2, true, this.level2.keys());
  }

  unsubscribe(owner: StreamOwner): void {
    this.subscribeLevel1Syms(owner, []);
    this.subscribeLevel2Syms(owner, []);
  }

  private onMessageRecv(record: StreamingResponse): void {
    if (record.streaming_type === STREAMING_TYPE.LEVEL_1) route(record, this.level1);
    else if (record.streaming_type === STREAMING_TYPE.LEVEL_2) route(record, this.level2);
    else if (record.streaming_type === STREAMING_TYPE.LOGON) this.subscribeAll();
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

/** A callback may subscribe or let go while the record is handed out. */
function route(record: StreamingResponse, table: SubscriptionTable<StreamOwner>): void {
  for (const owner of table.owners(record.sym)) {
    if (!table.holds(owner, record.sym)) continue;
    try {
      owner.cb(record);
    } catch (error) {
      recordError('Live price', String(error));
    }
  }
}

export const streamingManager = new StreamingManager(openSocket);
