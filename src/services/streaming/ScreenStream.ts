import type { StreamedSymbol, StreamingManager, StreamOwner } from './manager';
import { priceTable } from './priceTable';
import type { StreamingResponse } from './records';

/** The symbols of one screen. They are subscribed only while the screen has focus, and again when it returns. */
export class ScreenStream implements StreamOwner {
  private level1: readonly StreamedSymbol[] = [];
  private level2: readonly StreamedSymbol[] = [];
  private focused = false;

  constructor(private readonly manager: StreamingManager) {}

  readonly cb = (record: StreamingResponse): void => priceTable.collect(record);

  readonly subscribeLevel1 = (symbols: readonly StreamedSymbol[]): void => {
    this.level1 = symbols;
    if (this.focused) this.manager.subscribeLevel1Syms(this, symbols);
  };

  readonly subscribeLevel2 = (symbols: readonly StreamedSymbol[]): void => {
    this.level2 = symbols;
    if (this.focused) this.manager.subscribeLevel2Syms(this, symbols);
  };

  readonly stopAllStreams = (): void => {
    this.subscribeLevel1([]);
    this.subscribeLevel2([]);
  };

  readonly writeToSocket = (): void => this.manager.writeToSocket();

  focus(): void {
    if (this.focused) return;
    this.focused = true;
    this.writeToSocket();
    this.subscribeLevel1(this.level1);
    this.subscribeLevel2(this.level2);
  }

  blur(): void {
    this.focused = false;
    this.manager.unsubscribe(this);
  }
}
