import type { Subject } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';
import { onWritten } from './writeLocks';

/**
 * What the app knows of lists that the server takes only whole, each under an ID. A write makes its change to the
 * newest copy, never to one that a screen has kept: the server would lose what has come meanwhile.
 */
export class ServerCopies<Value> {
  private copies = new Map<string, Value>();
  /** After a write without an answer. It may still land, so what was read since counts only if a write has read it. */
  private doubted = false;
  private confirmed = new Set<string>();

  constructor(
    subject: Subject,
    private readonly read: (id: string) => Promise<Value>,
  ) {
    onWritten(subject, (end) => this.forget(this.doubted || end === 'unknown'));
    onLoginEpoch(() => this.forget(false));
  }

  /** The server has told it to a screen. */
  take(id: string, value: Value): void {
    this.copies.set(id, value);
  }

  /** For a write that is about to go out. Fails if it has to be read again and can't be. */
  async newest(id: string): Promise<Value> {
    const known = this.copies.get(id);
    if (known !== undefined && (!this.doubted || this.confirmed.has(id))) return known;
    const value = await this.read(id);
    this.copies.set(id, value);
    this.confirmed.add(id);
    return value;
  }

  private forget(doubted: boolean): void {
    this.copies = new Map();
    this.confirmed = new Set();
    this.doubted = doubted;
  }
}
