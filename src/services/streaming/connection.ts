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

/** The login for the feed. */
export interface FeedUser {
  userName: string;
  password: string;
}

interface Receiver {
  onMessageRecv(record: StreamingResponse): void;
  /** The connection broke. The receiver decides whether to reconnect. */
  onWebSocketClose(): void;
  feedUser(): Promise<FeedUser | undefined>;
}

const PROBE = new Uint8Array([0x30]);

const connectTimeout = () => configNumber(CONFIG_MESSAGES_KEY.TCP_CONNECT_TIMEOUT, 10_000);

/** The connection to the price feed. Tries the feed's addresses in turn until one answers. */
export class TcpStreamingSocket {
  ipAddress = '';
  portNum = 0;

  private tcpSocket: FeedSocket | undefined;
  private connectionOpen = false;
  private connectionInitializing = false;
  private reconnectionTime: number | undefined;
  private connectTimer: ReturnType<typeof setTimeout> | undefined;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  /** Counts the connection attempts, so that late events of an earlier one are ignored. */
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

  /** Does nothing while disconnected, since all subscriptions are sent again after the next logon. */
  sendReq(level: StreamLevel, subscribe: boolean, symbols: readonly StreamInfo[]): void {
    if (this.connectionOpen) this.sendRequest(subscriptionText(level, subscribe, symbols));
  }

  /** Tests the connection with one character, which the feed ignores. */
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
      // An invalid address counts as one that doesn't answer.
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
        // The receiver of a record may have stopped the feed.
        if (attempt !== this.attempt) return;
        this.receiver.onMessageRecv(record);
      }
    }
  }

  /** After a close without an error, the connection stays closed until it is tested again. */
  private onCloseStream(hadError: boolean): void {
    this.abandon();
    if (hadError) this.receiver.onWebSocketClose();
  }
}

/** A damaged payload is skipped. */
function recordsOf(payload: Uint8Array): StreamingResponse[] {
  try {
    return readRecords(inflate(payload));
  } catch {
    return [];
  }
}

/** Each attempt takes the next address in the list, even after the app was restarted. */
async function nextAddress(): Promise<string> {
  const addresses = configText(CONFIG_MESSAGES_KEY.WFH_LINKS, '').split(',');
  const latest = await getItem(LOCAL_STORE.BROADCAST_IP);
  const next = latest ? Math.max(addresses.indexOf(latest), 0) + 1 : 0;
  const chosen = addresses[next] ?? addresses[0] ?? '';
  await storeItem(LOCAL_STORE.BROADCAST_IP, chosen);
  return chosen;
}
