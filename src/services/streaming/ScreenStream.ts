import type { StreamedSymbol, StreamingManager } from './manager';

/** The subscriptions of one component. They are active only while its screen has focus. */
export class ScreenStream {
  private level1: readonly StreamedSymbol[] = [];
  private level2: readonly StreamedSymbol[] = [];
  private focused = false;
  /** Whether the connection was tested since the screen got focus. */
  private probed = false;

  constructor(private readonly manager: StreamingManager) {}

  readonly subscribeLevel1 = (symbols: readonly StreamedSymbol[]): void => {
    this.level1 = symbols;
    if (!this.focused) return;
    this.probeFor(symbols);
    this.manager.subscribeLevel1Syms(this, symbols);
  };

  readonly subscribeLevel2 = (symbols: readonly StreamedSymbol[]): void => {
    this.level2 = symbols;
    if (!this.focused) return;
    this.probeFor(symbols);
    this.manager.subscribeLevel2Syms(this, symbols);
  };

  /** Tests the connection. */
  readonly writeToSocket = (): void => this.manager.writeToSocket();

  focus(): void {
    if (this.focused) return;
    this.focused = true;
    this.probed = false;
    this.subscribeLevel1(this.level1);
    this.subscribeLevel2(this.level2);
  }

  blur(): void {
    this.focused = false;
    this.manager.unsubscribe(this);
  }

  private probeFor(symbols: readonly StreamedSymbol[]): void {
    if (this.probed || symbols.length === 0) return;
    this.probed = true;
    this.writeToSocket();
  }
}
