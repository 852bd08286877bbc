/** Milliseconds to wait for a closing modal that never reports its end: its screen may have been unmounted. */
const LONGEST_EXIT = 600;

/**
 * Decides which of several sibling modals is shown, since iOS shows only the first of two, and none that opens while
 * another is closing. The newest is on top. When it closes, the one below is mounted anew and has lost its state, so
 * a modal that the client didn't ask for goes to the bottom.
 */
export class ModalStack {
  private modals: object[] = [];
  private shown: object | undefined;
  private closing: { modal: object; timer: ReturnType<typeof setTimeout> } | undefined;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly waitsForExit: boolean) {}

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  isShown(modal: object): boolean {
    return this.shown === modal;
  }

  showsAny = (): boolean => this.shown !== undefined;

  /** Resolves once no modal is open or closing. */
  readonly allClosed = (): Promise<void> =>
    new Promise((resolve) => {
      const check = () => {
        if (this.shown || this.closing) return;
        stop();
        resolve();
      };
      const stop = this.subscribe(check);
      check();
    });

  /** Returns the function that closes it. */
  open(modal: object, atBottom = false): () => void {
    this.modals = atBottom ? [modal, ...this.modals] : [...this.modals, modal];
    this.showTop();
    return () => {
      this.modals = this.modals.filter((other) => other !== modal);
      this.showTop();
    };
  }

  hasClosed(modal: object): void {
    if (this.closing?.modal !== modal) return;
    clearTimeout(this.closing.timer);
    this.closing = undefined;
    this.showTop();
  }

  private showTop(): void {
    const { shown } = this;
    const top = this.modals.at(-1);
    if (shown !== top) {
      if (shown && this.waitsForExit)
        this.closing = { modal: shown, timer: setTimeout(() => this.hasClosed(shown), LONGEST_EXIT) };
      this.shown = this.closing ? undefined : top;
    }
    for (const listener of this.listeners) listener();
  }
}
