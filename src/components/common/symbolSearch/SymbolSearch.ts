import { ERROR_INFOID } from '@/constants/codes';
import { VALIDATIONS } from '@/constants/validations';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { type FoundSymbol, searchSymbols } from '@/services/watchlists/watchlistCalls';
import { Observable } from '@/utils/Observable';

export interface SearchView {
  /** What the field holds. */
  text: string;
  /** `idle` until a text long enough has been answered. */
  state: 'idle' | 'found' | 'none' | 'failed';
  symbols: readonly FoundSymbol[];
  /** The text that `state` and `symbols` belong to. */
  answered: string;
}

const IDLE: SearchView = { text: '', state: 'idle', symbols: [], answered: '' };
const SHORTEST_SEARCH = 2;

/** The first answer is still on its way. */
export const awaitsFirstAnswer = ({ state, text }: SearchView) =>
  state === 'idle' && text.length >= SHORTEST_SEARCH;

/** What a symbol search knows. Every text that is long enough asks the server at once; the newest text wins. */
export class SymbolSearch extends Observable<SearchView> {
  constructor(
    private readonly onOffline: () => void,
    private readonly offers: (symbol: FoundSymbol) => boolean = () => true,
  ) {
    super(IDLE);
  }

  /** A text with a character that no symbol has leaves the field as it was. */
  readonly type = (typed: string) => {
    const text = typed.trimStart();
    if (text && !VALIDATIONS.SEARCH.test(text)) return;
    if (text.length < SHORTEST_SEARCH) {
      this.show({ ...IDLE, text });
      return;
    }
    // The last answer stays until the next one is there.
    this.show({ ...this.snapshot, text });
    this.ask();
  };

  /** Sends the text in the field, also once more after a failure. */
  readonly ask = () => {
    const { text } = this.snapshot;
    placeRequest(
      searchSymbols,
      { searchString: text, echo: text },
      {
        onSuccess: ({ data, echo }) => {
          if (echo !== this.snapshot.text) return;
          const symbols = (data.symbolList ?? []).filter(this.offers);
          this.answer(symbols.length > 0 ? 'found' : 'none', symbols);
        },
        onFailure: (failure) => {
          if (failure.echo === this.snapshot.text) this.fail(failure);
        },
      },
    );
  };

  private fail({ infoID, kind }: RequestFailure): void {
    // What an earlier text has found goes too: it would pass for an answer to this one.
    this.answer(infoID === ERROR_INFOID.ERROR_MSG ? 'none' : 'failed', []);
    if (kind === 'network') this.onOffline();
  }

  private answer(state: SearchView['state'], symbols: readonly FoundSymbol[]): void {
    this.show({ text: this.snapshot.text, state, symbols, answered: this.snapshot.text });
  }
}
