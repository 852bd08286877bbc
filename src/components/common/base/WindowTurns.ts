/** For a window that never reports that it has gone, as when its screen was removed with it. */
const LONGEST_EXIT = 600;

/**
 * Gives windows that lie side by side their turns. iOS shows only the first of two, and none that opens while
 * another is still leaving. The newest has the turn; the one that it displaced comes back after it, made anew. So a
 * window for which nobody has asked waits until it is the only one.
 */
export class WindowTurns {
  private wanting: object[] = [];
  private holder: object | undefined;
  private leaving: { window: object; timer: ReturnType<typeof setTimeout> } | undefined;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly waitsForExit: boolean) {}

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  hasTurn(window: object): boolean {
    return this.holder === window;
  }

  isFree = (): boolean => this.holder === undefined;

  /** Answers how to give the turn up. */
  ask(window: object, waits = false): () => void {
    this.wanting = waits ? [window, ...this.wanting] : [...this.wanting, window];
    this.pass();
    return () => {
      this.wanting = this.wanting.filter((other) => other !== window);
      this.pass();
    };
  }

  hasGone(window: object): void {
    if (this.leaving?.window !== window) return;
    clearTimeout(this.leaving.timer);
    this.leaving = undefined;
    this.pass();
  }

  private pass(): void {
    const { holder } = this;
    const newest = this.wanting.at(-1);
    if (holder === newest) return;
    if (holder && this.waitsForExit)
      this.leaving = { window: holder, timer: setTimeout(() => this.hasGone(holder), LONGEST_EXIT) };
    this.holder = this.leaving ? undefined : newest;
    for (const listener of this.listeners) listener();
  }
}
