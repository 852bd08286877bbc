import { STREAMING_TYPE } from '@/constants/codes';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { LOCAL_STORE } from '@/constants/localStore';
import { getItem, storeItem } from '@/platform/storage';
import type { FeedSocket, OpenSocket, SocketEvents } from '@/platform/tcpSocket';
import { configNumber, configText } from '@/utils/appConfig';
import type { StreamInfo } from '@/utils/symbols';
import { FrameCutter, frameOf } from './frames';
import { FrameTooLarge, inflate } from './inflate';
import { readRecords, type StreamingResponse } from './records';
import { logonText, type StreamLevel, subscriptionText } from './requestText';

/** The login for the feed. */
export interface FeedUser {
  userName: string;
  password: string;
}

interface Receiver {
  onMessageRecv(record: StreamingResponse): void;
  /** The feed was asked for a sign of life and none came, or it can't be asked. */
  onSilence(): void;
  /** Undefined while the app must not log on. For this and the next two see `LogonSource`. */
  feedUser(isWanted: () => boolean): Promise<FeedUser | undefined>;
  onRefused(logOnAgain: () => void): void;
  onAccepted(): void;
}

const PROBE = new Uint8Array([0x30]);

/** How long the feed may be silent, in milliseconds. After hours it is for good reasons, so each wait is longer. */
const FIRST_WAIT = 15_000;
const LONGEST_WAIT = 5 * 60_000;

const connectTimeout = () => configNumber(CONFIG_MESSAGES_KEY.TCP_CONNECT_TIMEOUT, 10_000);

/** The connection to the price feed. Tries the feed's addresses in turn until one answers. */
export class TcpStreamingSocket {
  ipAddress = '';
  portNum = 0;

  private tcpSocket: FeedSocket | undefined;
  private connectionOpen = false;
  private connectionInitializing = false;
  private reconnectionTime: number | undefined;
  /** Counts the connection attempts, so that late events of an earlier one are ignored. */
  private attempt = 0;
  /** Runs when nothing has happened for too long: what that is depends on the state of the connection. */
  private timer: ReturnType<typeof setTimeout> | undefined;
  private wait = FIRST_WAIT;
  /** Whether the feed has sent anything on this connection. */
  private heard = false;
  /** Logons on this connection that the feed hasn't answered yet. */
  private openLogons = 0;
  /** The feed's answer to the last logon on this connection. */
  private status: number | undefined;
  /** Logons on this connection had different answers, so a price may follow either. */
  private isAmbiguous = false;
  /** The answer that prices have followed, since only a good logon brings any. The phone keeps it. */
  private goodStatus: number | undefined;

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
    this.stop();
    this.connectionInitializing = true;
    this.ipAddress = address;
    this.portNum = port;
    this.reconnectionTime ??= configNumber(CONFIG_MESSAGES_KEY.TCP_RECONNECTION_TIME, 5_000);
    this.after(connectTimeout(), () => this.onCloseStream(true));
    const attempt = this.attempt;
    void Promise.all([nextAddress(), getItem(LOCAL_STORE.GOOD_LOGON)]).then(([chosen, good]) => {
      if (attempt !== this.attempt) return;
      this.goodStatus = good === undefined ? undefined : Number(good);
      this.connect(chosen);
    });
  }

  /** At the next address. */
  readonly reconnect = (): void => this.openConnection(this.ipAddress, this.portNum);

  /** Does nothing while disconnected, since all subscriptions are sent again after the next logon. */
  sendReq(level: StreamLevel, subscribe: boolean, symbols: readonly StreamInfo[]): void {
    if (!this.connectionOpen) return;
    this.sendRequest(subscriptionText(level, subscribe, symbols));
    if (subscribe) this.checkStatus();
  }

  /** Tests the connection with one character, which the feed ignores. */
  writeToSocket(done: (error?: Error) => void): void {
    if (this.tcpSocket) this.tcpSocket.write(PROBE, done);
    else done(new Error('There is no connection'));
  }

  /** The market is open, or the client has just come: the feed has no reason to be silent. */
  expectPrices(): void {
    if (this.wait === FIRST_WAIT) return;
    this.wait = FIRST_WAIT;
    if (this.connectionOpen) this.listen();
  }

  stop(): void {
    this.attempt++;
    this.connectionOpen = false;
    this.connectionInitializing = false;
    this.heard = false;
    this.openLogons = 0;
    this.status = undefined;
    this.isAmbiguous = false;
    clearTimeout(this.timer);
    this.tcpSocket?.destroy();
    this.tcpSocket = undefined;
  }

  private after(time: number | undefined, run: () => void): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(run, time);
  }

  private afterWait(run: () => void): void {
    this.after(this.wait, () => {
      this.wait = Math.min(2 * this.wait, LONGEST_WAIT);
      run();
    });
  }

  private connect(chosen: string): void {
    const address = chosen || this.ipAddress;
    const port = chosen ? configNumber(CONFIG_MESSAGES_KEY.WFH_PORT, this.portNum) : this.portNum;
    if (!address) {
      this.stop();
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
    this.connectionInitializing = false;
    this.connectionOpen = true;
    this.listen();
    void this.logonRequest();
  }

  /**
   * A phone's connection can die without a word, and even then it takes what is written to it. So after a silence the
   * app logs on again, which a living feed answers.
   */
  private listen(): void {
    const attempt = this.attempt;
    this.afterWait(async () => {
      const asked = await this.logonRequest();
      if (attempt !== this.attempt) return;
      if (asked) {
        this.after(connectTimeout(), () => this.onNoAnswer());
      } else {
        // Nobody may log on, so the prices keep getting older.
        this.wait = FIRST_WAIT;
        this.receiver.onSilence();
        this.listen();
      }
    });
  }

  private onNoAnswer(): void {
    this.receiver.onSilence();
    this.reconnect();
  }

  /** Resolves to whether the logon was sent. */
  private async logonRequest(): Promise<boolean> {
    const attempt = this.attempt;
    const isWanted = () => this.connectionOpen && attempt === this.attempt;
    const user = await this.receiver.feedUser(isWanted).catch(() => undefined);
    if (!user || !isWanted()) return false;
    this.openLogons++;
    this.sendRequest(logonText(user.userName, user.password));
    return true;
  }

  private sendRequest(text: string): void {
    const frame = frameOf(text);
    if (frame && this.tcpSocket?.writable) this.tcpSocket.write(frame);
  }

  private onMessageStream(payloads: Uint8Array[]): void {
    this.heard = true;
    this.listen();
    const attempt = this.attempt;
    for (const payload of payloads) {
      const records = recordsOf(payload);
      if (!records) {
        this.onCloseStream(false);
        return;
      }
      for (const record of records) {
        // The receiver of a record may have stopped the feed.
        if (attempt !== this.attempt) return;
        const { streaming_type: type } = record;
        if (type === STREAMING_TYPE.LOGON && !this.isAnswer(record)) continue;
        if (type === STREAMING_TYPE.LEVEL_1 || type === STREAMING_TYPE.LEVEL_2) this.onPrice();
        this.receiver.onMessageRecv(record);
      }
    }
  }

  /** Each logon has one answer. Anybody in the same network could send more, and each brings all subscriptions. */
  private isAnswer(record: StreamingResponse): boolean {
    if (this.openLogons === 0) return false;
    this.openLogons--;
    const status = record.getData().LOGON_STATUS ?? 0;
    if (this.status !== undefined && this.status !== status) this.isAmbiguous = true;
    this.status = status;
    if (this.goodStatus !== undefined || this.status === 0) this.checkStatus();
    return true;
  }

  /**
   * Nobody knows this feed's numbers until the phone's first price. Most answer a good logon with zero, so until then
   * another answer counts as a refusal, but only once the app has asked for a price.
   */
  private checkStatus(): void {
    if (this.status === undefined) return;
    if (this.status === (this.goodStatus ?? 0)) this.receiver.onAccepted();
    else this.receiver.onRefused(() => void this.logonRequest());
  }

  private onPrice(): void {
    if (this.status !== undefined && this.status !== this.goodStatus && !this.isAmbiguous) {
      this.goodStatus = this.status;
      void storeItem(LOCAL_STORE.GOOD_LOGON, String(this.status));
    }
    this.receiver.onAccepted();
  }

  /** After an orderly close the app waits as after a silence: the server may have had its reason. */
  private onCloseStream(hadError: boolean): void {
    if (!this.heard) this.receiver.onSilence();
    this.stop();
    if (hadError) this.after(this.reconnectionTime, this.reconnect);
    else this.afterWait(this.reconnect);
  }
}

/** A damaged payload is skipped. Undefined for one that no honest feed sends. */
function recordsOf(payload: Uint8Array): StreamingResponse[] | undefined {
  try {
    return readRecords(inflate(payload));
  } catch (error) {
    return error instanceof FrameTooLarge ? undefined : [];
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
