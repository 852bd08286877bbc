import type { Client } from './clients/accounts';

/** A text message or e-mail of the broker. Nothing is really sent. */
export interface Message {
  readonly at: number;
  /** The desk ID of the phone that requested it. */
  readonly desk: string;
  readonly loginID: string;
  readonly to: string;
  readonly kind: 'otp' | 'password' | 'email';
  readonly text: string;
  /** The one-time or new password in the text, for tests and for copying. */
  readonly secret?: string;
}

const KEPT = 200;

export class Outbox {
  private readonly messages: Message[] = [];

  send(desk: string, client: Client, kind: Message['kind'], text: string, secret?: string): void {
    const to = kind === 'email' ? client.email : client.mobileNumber;
    this.messages.unshift({ at: Date.now(), desk, loginID: client.loginID, to, kind, text, secret });
    this.messages.length = Math.min(this.messages.length, KEPT);
  }

  /** Newest first. */
  list(desk?: string): Message[] {
    return this.messages.filter((message) => desk === undefined || message.desk === desk);
  }
}
