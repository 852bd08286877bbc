/** Milliseconds that the next screen has to subscribe to the same symbols before their prices are dropped. */
const HAND_OVER = 1000;

/** Which owners have subscribed to which symbols at one level. Keys keep the order in which they were added. */
export class SubscriptionTable<Owner> {
  private readonly ownersByKey = new Map<string, Set<Owner>>();
  private readonly keysByOwner = new Map<Owner, Set<string>>();
  private readonly leaving = new Map<string, ReturnType<typeof setTimeout>>();

  /** `onAbandoned` is called for each key a while after its last owner has dropped it, unless another one takes it. */
  constructor(private readonly onAbandoned: (key: string) => void) {}

  /** Replaces the owner's keys. Returns those that had no owner before, and those that have none any more. */
  replace(owner: Owner, keys: readonly string[]): { added: string[]; released: string[] } {
    const wanted = new Set(keys);
    const held = this.keysByOwner.get(owner) ?? new Set();
    const released = [...held].filter((key) => !wanted.has(key) && this.leave(owner, key));
    const added = [...wanted].filter((key) => this.join(owner, key));
    if (wanted.size > 0) this.keysByOwner.set(owner, wanted);
    else this.keysByOwner.delete(owner);
    return { added, released };
  }

  keys(): string[] {
    return [...this.ownersByKey.keys()];
  }

  isHeld(key: string): boolean {
    return this.ownersByKey.has(key);
  }

  /** It has no owner and had none a moment ago. */
  isAbandoned(key: string): boolean {
    return !this.ownersByKey.has(key) && !this.leaving.has(key);
  }

  private join(owner: Owner, key: string): boolean {
    const owners = this.ownersByKey.get(key);
    if (owners) owners.add(owner);
    else this.ownersByKey.set(key, new Set([owner]));
    clearTimeout(this.leaving.get(key));
    this.leaving.delete(key);
    return !owners;
  }

  private leave(owner: Owner, key: string): boolean {
    const owners = this.ownersByKey.get(key);
    owners?.delete(owner);
    if (owners?.size !== 0) return false;
    this.ownersByKey.delete(key);
    const abandon = () => {
      this.leaving.delete(key);
      this.onAbandoned(key);
    };
    this.leaving.set(key, setTimeout(abandon, HAND_OVER));
    return true;
  }
}
