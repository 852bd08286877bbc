/** A value with listeners, for `useSyncExternalStore`. */
export class Observable<Value> {
  private readonly listeners = new Set<() => void>();

  constructor(protected snapshot: Value) {}

  /**
   * Arrow fields, so both functions keep `this` when React calls them apart from the object.
   */
  readonly getSnapshot = () => this.snapshot;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  protected show(snapshot: Value): void {
    // Stored before the listeners run, because they compare `getSnapshot()` when called.
    this.snapshot = snapshot;
    for (const listener of this.listeners) listener();
  }
}
