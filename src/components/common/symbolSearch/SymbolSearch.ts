import { ERROR_INFOID } from '@/constants/codes';
import { VALIDATIONS } from '@/constants/validations';
import { failureOf } from '@/services/api/ask';
import { CallGroup } from '@/services/api/CallGroup';
import type { RequestFailure } from '@/services/api/placeRequest';
import { type FoundSymbol, searchSymbols } from '@/services/watchlists/watchlistCalls';
import { Observable } from '@/utils/Observable';

export interface SearchView {
  /** What the field holds. */
  text: string;
  /** `idle` until the first answer, `retried` from "Try Again" to the next one. */
  state: 'idle' | 'retried' | 'found' | 'none' | 'failed';
  symbols: readonly FoundSymbol[];
  /** The text that `state` and `symbols` belong to. */
  answered: string;
}

const IDLE: SearchView = { text: '', state: 'idle', symbols: [], answered: '' };
const SHORTEST_SEARCH = 2;

/** An answer is on its way, and there is no earlier one to show. */
export const awaitsAnswer = ({ state, text }: SearchView) =>
  state === 'retried' || (state === 'idle' && text.length >= SHORTEST_SEARCH);

/** Searches symbols on the server while the client types. Only the answer to the newest text counts. */
export class SymbolSearch extends Observable<SearchView> {
  /** Cancelled by the next letter, because a phone has few connections. */
  private calls = new CallGroup();

  constructor(
    private readonly onOffline: () => void,
    private readonly offers: (symbol: FoundSymbol) => boolean = () => true,
  ) {
    super(IDLE);
  }

  /** Ignores a text with a character that no symbol has. */
  readonly type = (typed: string) => {
    const text = typed.trimStart();
    if (text && !VALIDATIONS.SEARCH.test(text)) return;
    if (text.length < SHORTEST_SEARCH) {
      this.calls.cancel();
      this.show({ ...IDLE, text });
      return;
    }
    // Keeps the last answer until the next one.
    this.show({ ...this.snapshot, text });
    this.ask();
  };

  /** Searches for the same text again. */
  readonly retry = () => {
    this.answer('retried', []);
    this.ask();
  };

  private ask(): void {
    const { text } = this.snapshot;
    this.calls.cancel();
    this.calls = new CallGroup();
    this.calls
      .ask(searchSymbols, { searchString: text, echo: text })
      .then(({ symbolList }) => {
        const symbols = (symbolList ?? []).filter(this.offers);
        this.answer(symbols.length > 0 ? 'found' : 'none', symbols);
      })
      .catch((error: unknown) => this.fail(failureOf(error)));
  }

  private fail({ infoID, kind }: RequestFailure): void {
    // Also clears the results of an earlier text, which would look like the answer to this one.
    this.answer(infoID === ERROR_INFOID.ERROR_MSG ? 'none' : 'failed', []);
    if (kind === 'network') this.onOffline();
  }

  private answer(state: SearchView['state'], symbols: readonly FoundSymbol[]): void {
    this.show({ text: this.snapshot.text, state, symbols, answered: this.snapshot.text });
  }
}
