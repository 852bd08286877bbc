import type { Resource } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';
import { isInDoubt, onWritten } from './writeLocks';

/**
 * Lists by ID, for calls that replace a whole list on the server. A write changes the newest copy, not the one on the
 * screen: otherwise it would undo whatever was added to the list since.
 */
export class ServerCopies<Value> {
  private readonly copies = new Map<string, Value>();

  constructor(
    private readonly resource: Resource,
    private readonly read: (id: string) => Promise<Value>,
  ) {
    const forget = () => this.copies.clear();
    onWritten(resource, forget);
    onLoginEpoch(forget);
  }

  /** To be called with each list that a screen has loaded. */
  take(id: string, value: Value): void {
    this.copies.set(id, value);
  }

  /** For a write that is about to be sent. Loads the list if the copy may be outdated, and fails if that fails. */
  async newest(id: string): Promise<Value> {
    const known = this.copies.get(id);
    if (known !== undefined && !isInDoubt(this.resource)) return known;
    const value = await this.read(id);
    this.copies.set(id, value);
    return value;
  }
}
