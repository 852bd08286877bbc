import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { LOCAL_STORE } from '@/constants/localStore';
import { getItem, storeItem } from '@/platform/storage';
import type { FeedSocket, OpenSocket, SocketEvents } from '@/platform/tcpSocket';
import { configNumber, configText } from '@/utils/appConfig';
import type { StreamInfo } from '@/utils/symbols';
import { FrameCutter, frameOf } from './frames';
import { inflate } from './inflate';
import { readRecords, type StreamingResponse } from './records';
import { logonText, type StreamLevel, subscriptionText } from './requestText';

/** Whom the feed is opened for. */
export interface FeedUser {
  userName: string;
  password: string;
}

interface Receiver {
  onMessageRecv(record: StreamingResponse): void;
  /** The line broke. Whether it is opened again is the receiver's choice. */
  onWebSocketClose(): void;
  feedUser(): Promise<FeedUser | undefined>;
}

const PROBE = new Uint8Array([0x30]);

const connectTimeout = () => configNumber(CONFIG_MESSAGES_KEY.TCP_CONNECT_TIMEOUT, 10_000);

/** The one connection to the price feed: it rotates through the feed's addresses until one answers. */
export class TcpStreamingSocket {
  ipAddress = '';
  portNum = 0;

  private tcpSocket: FeedSocket | undefined;
  private connectionOpen = false;
  private connectionInitializing = false;
  private reconnectionTime: number | undefined;
  private connectTimer: ReturnType<typeof setTimeout> | undefined;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  /** Whatever belongs to an earlier attempt comes too late to count. */
  private attempt = 0;

  constructor(
    private readonly openSocket: OpenSocket,
    private readonly receiver: Receiver,
  ) {}

  isConnected(): boolean {
    return this.connectionOpen;
  }

  isConnectionInitializing(): boolean {
    return this.connectionInitializing;
  }

  openConnection(address: string, port: number): void {
    this.abandon();
    this.connectionInitializing = true;
    this.ipAddress = address;
    this.portNum = port;
    this.reconnectionTime ??= configNumber(CONFIG_MESSAGES_KEY.TCP_RECONNECTION_TIME, 5_000);
    this.connectTimer = setTimeout(() => this.reconnect(), connectTimeout());
    const attempt = this.attempt;
    void nextAddress().then((chosen) => {
      if (attempt === this.attempt) this.connect(chosen);
    });
  }

  /** A request that can't leave now is dropped: every subscription goes out again after the next logon. */
  sendReq(level: StreamLevel, subscribe: boolean, symbols: readonly StreamInfo[]): void {
    if (this.connectionOpen) this.sendRequest(subscriptionText(level, subscribe, symbols));
  }

  /** Tests the line with one character that the feed passes over. */
  writeToSocket(done: (error?: Error) => void): void {
    if (this.tcpSocket) this.tcpSocket.write(PROBE, done);
    else done(new Error('There is no connection'));
  }

  reconnect(): void {
    if (this.connectionOpen) return;
    this.abandon();
    this.reconnectTimer = setTimeout(
      () => this.openConnection(this.ipAddress, this.portNum),
      this.reconnectionTime,
    );
  }

  stop(): void {
    this.abandon();
  }

  private abandon(): void {
    this.attempt++;
    this.connectionOpen = false;
    this.connectionInitializing = false;
    clearTimeout(this.connectTimer);
    clearTimeout(this.reconnectTimer);
    this.tcpSocket?.destroy();
    this.tcpSocket = undefined;
  }

  private connect(chosen: string): void {
    const address = chosen || this.ipAddress;
    const port = chosen ? configNumber(CONFIG_MESSAGES_KEY.WFH_PORT, this.portNum) : this.portNum;
    if (!address) {
      this.abandon();
      return;
    }
    const attempt = this.attempt;
    const ifCurrent =
      <Values extends unknown[]>(handle: (...values: Values) => void) =>
      (...values: Values) => {
        if (attempt === this.attempt) handle(...values);
      };
    const cutter = new FrameCutter();
    const events: SocketEvents = {
      connect: ifCurrent(() => this.onOpenStream()),
      data: ifCurrent((bytes) => this.onMessageStream(cutter.cut(bytes))),
      error: ifCurrent(() => this.onCloseStream(true)),
      close: ifCurrent((hadError) => this.onCloseStream(hadError)),
    };
    try {
      this.tcpSocket = this.openSocket(address, port, events, connectTimeout());
    } catch {
      // An address that can't be one counts as one that doesn't answer.
      this.onCloseStream(true);
    }
  }

  private onOpenStream(): void {
    clearTimeout(this.connectTimer);
    this.connectionInitializing = false;
    this.connectionOpen = true;
    void this.logonRequest();
  }

  private async logonRequest(): Promise<void> {
    const attempt = this.attempt;
    const user = await this.receiver.feedUser().catch(() => undefined);
    if (user && attempt === this.attempt) this.sendRequest(logonText(user.userName, user.password));
  }

  private sendRequest(text: string): void {
    const frame = frameOf(text);
    if (frame && this.tcpSocket?.writable) this.tcpSocket.write(frame);
  }

  private onMessageStream(payloads: Uint8Array[]): void {
    const attempt = this.attempt;
    for (const payload of payloads) {
      for (const record of recordsOf(payload)) {
        // Whoever takes a record may stop the feed.
        if (attempt !== this.attempt) return;
        this.receiver.onMessageRecv(record);
      }
    }
  }

  /** After a close without an error the line stays down until somebody probes it. */
  private onCloseStream(hadError: boolean): void {
    this.abandon();
    if (hadError) this.receiver.onWebSocketClose();
  }
}

/** A payload that can't be inflated is lost alone. */
function recordsOf(payload: Uint8Array): StreamingResponse[] {
  try {
    return readRecords(inflate(payload));
  } catch {
    return [];
  }
}

/** Each attempt goes one step along the list, also from one start of the app to the next. */
async function nextAddress(): Promise<string> {
  const addresses = configText(CONFIG_MESSAGES_KEY.WFH_LINKS, '').split(',');
  const latest = await getItem(LOCAL_STORE.BROADCAST_IP);
  const next = latest ? Math.max(addresses.indexOf(latest), 0) + 1 : 0;
  const chosen = addresses[next] ?? addresses[0] ?? '';
  await storeItem(LOCAL_STORE.BROADCAST_IP, chosen);
  return chosen;
}
