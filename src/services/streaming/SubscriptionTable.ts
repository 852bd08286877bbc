/** Who wants which symbols at one level. Keys keep the order in which they were added. */
export class SubscriptionTable<Owner> {
  private readonly ownersByKey = new Map<string, Set<Owner>>();
  private readonly keysByOwner = new Map<Owner, Set<string>>();

  /**
   * Makes the list the owner's own. Answers with the keys that nobody held before, and with those that
   * nobody holds any more.
   */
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

  owners(key: string): Owner[] {
    return [...(this.ownersByKey.get(key) ?? [])];
  }

  holds(owner: Owner, key: string): boolean {
    return this.ownersByKey.get(key)?.has(owner) ?? false;
  }

  private join(owner: Owner, key: string): boolean {
    const owners = this.ownersByKey.get(key);
    if (owners) owners.add(owner);
    else this.ownersByKey.set(key, new Set([owner]));
    return !owners;
  }

  private leave(owner: Owner, key: string): boolean {
    const owners = this.ownersByKey.get(key);
    owners?.delete(owner);
    return owners?.size === 0 && this.ownersByKey.delete(key);
  }
}
