import type { Subject } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';
import { isInDoubt, onWritten } from './writeLocks';

/**
 * What the app knows of lists that the server takes only whole, each under an ID. A write makes its change to the
 * newest copy, never to one that a screen has kept: the server would lose what has come meanwhile.
 */
export class ServerCopies<Value> {
  private readonly copies = new Map<string, Value>();

  constructor(
    private readonly subject: Subject,
    private readonly read: (id: string) => Promise<Value>,
  ) {
    const forget = () => this.copies.clear();
    onWritten(subject, forget);
    onLoginEpoch(forget);
  }

  /** The server has told it to a screen. */
  take(id: string, value: Value): void {
    this.copies.set(id, value);
  }

  /** For a write that is about to go out. Fails if it has to be read again and can't be. */
  async newest(id: string): Promise<Value> {
    const known = this.copies.get(id);
    if (known !== undefined && !isInDoubt(this.subject)) return known;
    const value = await this.read(id);
    this.copies.set(id, value);
    return value;
  }
}
