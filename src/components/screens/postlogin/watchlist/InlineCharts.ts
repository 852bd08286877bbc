import { placeRequest, type RequestHandle } from '@/services/api/placeRequest';
import { getInlineCharts, type InlineChartReply } from '@/services/watchlists/watchlistCalls';
import { removeComma } from '@/utils/numbers';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';

/** A list that is refreshed twice in a moment has its charts on the way already. */
const FRESH = 1000;

export type DayChart = Pick<InlineChartReply, 'dataPoints' | 'prevClose'>;

/**
 * The day of each symbol as a small line. A chart is asked for once, however often its row comes into view,
 * until the list is loaded again; the old line stays until the new one is there.
 */
export class InlineCharts {
  /** When each chart was asked for. */
  private readonly asked = new Map<string, number>();
  private readonly unanswered = new Map<string, RequestHandle>();
  private readonly charts = new Map<string, DayChart>();
  private readonly listeners = new Map<string, Set<() => void>>();

  chartOf(symbolToken: string): DayChart | undefined {
    return this.charts.get(symbolToken);
  }

  /** Told when this symbol's chart arrives. */
  subscribe(symbolToken: string, listener: () => void): () => void {
    const listeners = this.listeners.get(symbolToken) ?? new Set();
    this.listeners.set(symbolToken, listeners.add(listener));
    return () => {
      listeners.delete(listener);
    };
  }

  /** For the rows in view. A phone has few connections, so calls for any other row make way. */
  ask(symbols: readonly SymbolRecord[]): void {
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

  /** Whatever comes into view from now on is asked for again. */
  clear(): void {
    const recent = Date.now() - FRESH;
    for (const [symbolToken, time] of this.asked) if (time <= recent) this.asked.delete(symbolToken);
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

/** Servers also send prices as texts with separators, or none; a phone can't draw what is no number. */
const priceOf = (price: unknown) => removeComma(String(price));

export const inlineCharts = new InlineCharts();
