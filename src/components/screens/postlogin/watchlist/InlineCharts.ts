import { placeRequest, type RequestHandle } from '@/services/api/placeRequest';
import { getInlineCharts, type InlineChartReply } from '@/services/watchlists/watchlistCalls';
import { removeComma } from '@/utils/numbers';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';

/** Milliseconds during which a chart isn't loaded again. */
const FRESH = 1000;

export type DayChart = Pick<InlineChartReply, 'dataPoints' | 'prevClose'>;

/**
 * Loads the small charts of a watchlist's rows. Each is loaded once until they are renewed, and the old one stays until
 * then.
 */
export class InlineCharts {
  /** When each chart was requested. */
  private readonly asked = new Map<string, number>();
  private readonly unanswered = new Map<string, RequestHandle>();
  private readonly charts = new Map<string, DayChart>();
  private readonly listeners = new Map<string, Set<() => void>>();
  private visible: readonly SymbolRecord[] = [];

  chartOf(symbolToken: string): DayChart | undefined {
    return this.charts.get(symbolToken);
  }

  /** Calls the listener when this symbol's chart has loaded. */
  subscribe(symbolToken: string, listener: () => void): () => void {
    const listeners = this.listeners.get(symbolToken) ?? new Set();
    this.listeners.set(symbolToken, listeners.add(listener));
    return () => {
      listeners.delete(listener);
    };
  }

  /** Loads the charts of the visible rows. Cancels those of other rows, because a phone has few connections. */
  ask(symbols: readonly SymbolRecord[]): void {
    this.visible = symbols;
    for (const [symbolToken, call] of this.unanswered) {
      if (symbols.some((symbol) => symbol.symbolToken === symbolToken)) continue;
      this.unanswered.delete(symbolToken);
      this.asked.delete(symbolToken);
      call.cancel();
    }
    for (const symbol of symbols) {
      const { symbolToken } = symbol;
      if (!this.asked.has(symbolToken) && !this.unanswered.has(symbolToken)) this.send(symbol);
    }
  }

  /** Loads the charts of the visible rows again, and the others when their rows are next visible. */
  renew(): void {
    const recent = Date.now() - FRESH;
    for (const [symbolToken, time] of this.asked) if (time <= recent) this.asked.delete(symbolToken);
    this.ask(this.visible);
  }

  private send(symbol: SymbolRecord): void {
    const { symbolToken } = symbol;
    const ended = () => this.unanswered.get(symbolToken) === call && this.unanswered.delete(symbolToken);
    const call: RequestHandle = placeRequest(
      getInlineCharts,
      { symObj: rmvStreamingFields(symbol) },
      {
        onSuccess: ({ data }) => {
          if (ended()) this.keep(data);
        },
        // Charts are optional, so only a lost connection is worth another try.
        onFailure: ({ kind }) => {
          if (ended() && kind === 'network') this.asked.delete(symbolToken);
        },
      },
    );
    this.asked.set(symbolToken, Date.now());
    this.unanswered.set(symbolToken, call);
  }

  private keep({ symObj, dataPoints, prevClose }: InlineChartReply): void {
    this.charts.set(symObj.symbolToken, {
      dataPoints: dataPoints.map(priceOf).filter(Number.isFinite),
      prevClose: priceOf(prevClose) || 0,
    });
    for (const listener of this.listeners.get(symObj.symbolToken) ?? []) listener();
  }
}

/** The server may send prices as text with separators, or none. Invalid numbers would break the drawing. */
const priceOf = (price: unknown) => removeComma(String(price));

export const inlineCharts = new InlineCharts();
