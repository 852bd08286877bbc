import { isFresh, timeOfAnswer } from './freshness';
import type { Resource } from './serverWrite';
import { onLoginEpoch } from './sessionExpiry';
import { isInDoubt, onWritten } from './writeLocks';

/**
 * Lists by ID, for calls that replace a whole list on the server. A write changes the newest copy, not the one on the
 * screen: otherwise it would undo whatever was added to the list since.
 */
export class ServerCopies<Value> {
  private readonly copies = new Map<string, { value: Value; answeredAt: number }>();
  /** Counts the events after which an answer from before is outdated. */
  private changes = 0;

  constructor(
    private readonly resource: Resource,
    private readonly read: (id: string) => Promise<Value>,
  ) {
    const forget = () => {
      this.copies.clear();
      this.changes += 1;
    };
    onWritten(resource, forget);
    onLoginEpoch(forget);
  }

  /** To be called with each list that a screen has loaded. */
  take(id: string, value: Value, askedAt = performance.now()): void {
    this.copies.set(id, { value, answeredAt: timeOfAnswer(askedAt) });
  }

  /** For a write that is about to be sent. Loads the list unless the copy is fresh, and fails if that fails. */
  async newest(id: string): Promise<Value> {
    const known = this.copies.get(id);
    if (known && isFresh(known.answeredAt) && !isInDoubt(this.resource)) return known.value;
    const { changes } = this;
    const askedAt = performance.now();
    const value = await this.read(id);
    if (changes !== this.changes) return this.newest(id);
    this.take(id, value, askedAt);
    return value;
  }
}
