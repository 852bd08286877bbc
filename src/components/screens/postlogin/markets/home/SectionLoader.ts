import { sameValue } from '@/components/common/live/sameValue';
import { CallGroup, type Calls } from '@/services/api/CallGroup';
import { failureOf, type LoadReason } from '@/services/api/DataLoader';
import { firstMissing } from '@/services/api/replyShape';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import type { Filter, MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import { Observable } from '@/utils/Observable';
import type { OIAnalysisRecord, RolloverRecord } from '../data/dataRecords';
import { type FiiDiiChart, fiiDiiCharts } from '../data/fiiDiiCharts';
import { MARKET_FILTERS } from '../filterLists';
import { MOVERS, type MoverName } from '../movers/moverCalls';
import type { MoverRow } from '../movers/moverRecords';
import { type FirstRequest, PAGES, type Request } from './pages';
import {
  type DatedResult,
  getCorporateAction,
  getFIIDIIoverview,
  getMarketLive,
  getResultsOverview,
  getRollOver,
  type MarketLive,
  oiAnalysis,
} from './panelCalls';

export interface OIChoice {
  category: Filter;
}

export interface RolloverChoice extends OIChoice {
  instrument: Filter;
}

/** The loaded sections. A section is missing until it has rows or has failed. */
export interface SectionData extends Partial<Record<MoverName, readonly MoverRow[]>> {
  live?: MarketLive;
  actions?: readonly CorporateActionRecord[];
  results?: readonly DatedResult[];
  fiiDii?: { chart: FiiDiiChart | undefined };
  oi?: OIChoice & { rows: readonly OIAnalysisRecord[] };
  rollover?: RolloverChoice & { rows: readonly RolloverRecord[] };
}

interface Sections {
  data: SectionData;
  /** Set while the client must see that the page is loading. */
  pending?: 'first' | 'pull';
  /** The client's choices whose rows are still loading. */
  oiWanted?: OIChoice;
  rolloverWanted?: RolloverChoice;
}

const offersChoice = (filter: Filter | undefined): filter is Filter =>
  !firstMissing(filter, { filterList: ['text'], optedFilter: 'text' }) && filter?.optedFilter !== '';

/**
 * Loads the sections below the indices of a markets page. Each is shown as soon as its own reply has arrived, and
 * fails without a message. Only the newest request of a section counts.
 */
export class SectionLoader extends Observable<Sections> {
  private readonly running = new Map<Request, CallGroup>();

  constructor(private readonly segmentType: SegmentType) {
    super({ data: {} });
  }

  load(reason: LoadReason): void {
    const isFirst = Object.keys(this.snapshot.data).length === 0;
    this.change({ pending: reason === 'pull' ? 'pull' : isFirst ? 'first' : undefined });
    for (const name of PAGES[this.segmentType].asks) this.loadSection(name);
  }

  cancel(): void {
    for (const calls of this.running.values()) calls.cancel();
    this.running.clear();
    this.change({ pending: undefined, oiWanted: undefined, rolloverWanted: undefined });
  }

  readonly chooseOI = (choice: OIChoice): void => {
    this.change({ oiWanted: choice });
    this.loadOI(choice);
  };

  readonly chooseRollover = (choice: RolloverChoice): void => {
    this.change({ rolloverWanted: choice });
    this.loadRollover(choice);
  };

  private loadSection(name: FirstRequest): void {
    const { segmentType } = this;
    if (name === 'filters') {
      this.request(
        name,
        ({ renewed }) => renewed(MARKET_FILTERS[segmentType]),
        (entries = []) => {
          for (const entry of entries) this.loadPanel(entry);
        },
      );
    } else if (name === 'live') {
      this.request(
        name,
        ({ ask }) => ask(getMarketLive, {}),
        (live = {}) => this.settle(name, live),
      );
    } else {
      const load = async ({ ask }: Calls) => {
        if (name === 'actions') return (await ask(getCorporateAction, {})).corpActions;
        if (name === 'results') return (await ask(getResultsOverview, {})).resultRecords;
        return (await ask(MOVERS[name].overview, { segmentType })).marketData;
      };
      this.requestRows(name, load, (rows) => rows);
    }
  }

  /** Each load starts with the server's preselected options. */
  private loadPanel(entry: MarketFilterEntry): void {
    const { panels, firstOICategory } = PAGES[this.segmentType];
    if (entry.type === 'marketMovers' || !panels.includes(entry.type)) return;
    const offered = entry.categoryFilter;
    const category = firstOICategory ? { ...offered, optedFilter: offered?.filterList?.[0] ?? '' } : offered;
    if (!offersChoice(category)) return;
    if (entry.type === 'fiiDiiData') this.loadFiiDii(category.optedFilter);
    if (entry.type === 'oiAnalysis') this.loadOI({ category });
    if (entry.type === 'rolloverAnalysis' && offersChoice(entry.instrumentFilter))
      this.loadRollover({ category, instrument: entry.instrumentFilter });
  }

  private loadFiiDii(category: string): void {
    this.request(
      'fiiDii',
      async ({ ask }) => fiiDiiCharts((await ask(getFIIDIIoverview, { category })).fiiDiiData, category)[0],
      (chart) => this.settle('fiiDii', { chart }),
    );
  }

  private loadOI({ category }: OIChoice): void {
    const data = { segmentType: this.segmentType, category: category.optedFilter };
    this.requestRows(
      'oi',
      async ({ ask }) => (await ask(oiAnalysis, data)).oiAnalysisData,
      (rows) => ({ category, rows }),
      { oiWanted: undefined },
    );
  }

  private loadRollover({ instrument, category }: RolloverChoice): void {
    const data = {
      segmentType: this.segmentType,
      instrument: instrument.optedFilter,
      category: category.optedFilter,
    };
    this.requestRows(
      'rollover',
      async ({ ask }) => (await ask(getRollOver, data)).rolloverAnalysisData,
      (rows) => ({ instrument, category, rows }),
      { rolloverWanted: undefined },
    );
  }

  /** A failure clears the section. A reply without rows doesn't show a section that was hidden. */
  private requestRows<Name extends keyof SectionData, Row>(
    name: Name,
    load: (calls: Calls) => Promise<Row[]>,
    section: (rows: Row[]) => SectionData[Name],
    ending?: Partial<Sections>,
  ): void {
    this.request(name, load, (rows) => {
      if (rows?.length !== 0 || this.snapshot.data[name]) this.settle(name, section(rows ?? []), ending);
    });
  }

  /** After a failure, the reply is undefined. */
  private request<Reply>(
    name: Request,
    load: (calls: Calls) => Promise<Reply>,
    onOutcome: (reply: Reply | undefined) => void,
  ): void {
    const calls = new CallGroup();
    this.running.get(name)?.cancel();
    this.running.set(name, calls);
    void load(calls)
      .catch((error: unknown) => void failureOf(error))
      .then((reply) => {
        if (calls.canceled) return;
        this.running.delete(name);
        onOutcome(reply);
        // The section that the page waits for may not be loaded at all.
        if (name === PAGES[this.segmentType].loadedWith || this.running.size === 0)
          this.change({ pending: undefined });
      });
  }

  private settle<Name extends keyof SectionData>(
    name: Name,
    value: SectionData[Name],
    ending?: Partial<Sections>,
  ): void {
    const { data } = this.snapshot;
    this.change({ ...ending, data: sameValue(data[name], value) ? data : { ...data, [name]: value } });
  }

  private change(change: Partial<Sections>): void {
    const differs = Object.entries(change).some(
      ([name, value]) => this.snapshot[name as keyof Sections] !== value,
    );
    if (differs) this.show({ ...this.snapshot, ...change });
  }
}
