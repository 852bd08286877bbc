import { sameValue } from '@/components/common/live/sameValue';
import { failureOf } from '@/services/api/ask';
import { CallGroup, type Calls } from '@/services/api/CallGroup';
import { isOwn, type LoadReason } from '@/services/api/loaded';
import { firstMissing } from '@/services/api/replyShape';
import { wasToday } from '@/services/serverToday';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import type { Filter, MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import { Observable } from '@/utils/Observable';
import type { OIAnalysisRecord, RolloverRecord } from '../data/dataRecords';
import { type FiiDiiChart, fiiDiiCharts } from '../data/fiiDiiCharts';
import { MARKET_FILTERS } from '../filterLists';
import { isMover, MOVERS, type MoverName } from '../movers/moverCalls';
import type { MoverRow } from '../movers/moverRecords';
import { type FirstRequest, PAGES, type Request, type SectionName } from './pages';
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

export interface SectionContents extends Record<MoverName, readonly MoverRow[]> {
  live: MarketLive;
  actions: readonly CorporateActionRecord[];
  results: readonly DatedResult[];
  fiiDii: { chart: FiiDiiChart | undefined };
  oi: OIChoice & { rows: readonly OIAnalysisRecord[] };
  rollover: RolloverChoice & { rows: readonly RolloverRecord[] };
}

/** A section is missing until it has an answer, and null if that gives nothing to show. */
type SectionData = { [Name in SectionName]?: SectionContents[Name] | null };

interface Sections {
  data: SectionData;
  /** Set while the client must see that the page is loading. */
  pending?: 'first' | 'pull';
  /** What the client has chosen since they opened or pulled the page. The rows may still be loading. */
  picked: { oi?: OIChoice; rollover?: RolloverChoice };
}

const NOTHING_PICKED = {};

/** Whether a panel shows the rows of the client's choice, if they have made one. */
export const isAnswered = (picked: Partial<RolloverChoice> = {}, shown: Partial<RolloverChoice> = {}) =>
  (['category', 'instrument'] as const).every(
    (name) => !picked[name] || picked[name].optedFilter === shown[name]?.optedFilter,
  );

const offersChoice = (filter: Filter | undefined): filter is Filter =>
  !firstMissing(filter, { filterList: ['text'], optedFilter: 'text' }) && filter?.optedFilter !== '';

/** Milliseconds that the sections may take longer than the indices did. */
const SPARE = 3000;

/**
 * Loads the sections below the indices of a markets page. Each has an answer of its own, and fails without a
 * message. Only the newest request of a section counts.
 */
export class SectionLoader extends Observable<Sections> {
  private readonly running = new Map<Request, { calls: CallGroup; askedAt: number; again: () => void }>();
  /** When a section was last asked for or answered. */
  private heardAt = 0;
  /** Milliseconds without an answer after which the calls under way count as lost. */
  private patience = SPARE;
  /** The client hasn't asked for the latest load, so a section that fails to load stays as it is. */
  private isQuiet = false;
  /** What the client had chosen when they pulled the page. */
  private pickedBeforePull: Sections['picked'] = NOTHING_PICKED;
  private askedOn = 0;

  constructor(private readonly segmentType: SegmentType) {
    super({ data: {}, picked: NOTHING_PICKED });
  }

  /** `took`: how many milliseconds the indices have taken. */
  load(reason: LoadReason, took = 0): void {
    const { pending } = this.snapshot;
    this.patience = took + SPARE;
    // Yesterday's sections would stand under today's indices.
    const data = wasToday(this.askedOn) ? this.snapshot.data : {};
    const isFirst = !Object.values(data).some(Boolean);
    this.isQuiet = isOwn(reason);
    this.askedOn = Date.now();
    this.change({ data, pending: reason === 'pull' ? 'pull' : isFirst ? 'first' : pending });
    const indicesAskedAt = performance.now() - took;
    for (const name of PAGES[this.segmentType].asks) {
      const underWay = this.running.get(name);
      // What has begun anew since then is as new as the indices.
      if (!underWay || underWay.askedAt < indicesAskedAt) this.loadSection(name);
    }
  }

  /**
   * The client pulls the page. Their choices and what is on its way stay until the next load replaces them: it never
   * begins if the indices fail.
   */
  notePull(): void {
    this.pickedBeforePull = this.snapshot.picked;
  }

  /**
   * For the time in which the indices are awaited. A phone opens only a few connections to one server, and calls that were
   * lost in a tunnel hold them until they time out. So if no answer comes for long, what is on its way begins anew, behind
   * the indices. Returns the function that ends this.
   */
  makeWay(): () => void {
    const timer = setInterval(() => {
      if (performance.now() - this.heardAt < this.patience) return;
      clearInterval(timer);
      for (const { again } of this.running.values()) again();
    }, 100);
    return () => clearInterval(timer);
  }

  /** The client leaves the page. The next load starts with the server's preselected options. */
  cancel(): void {
    for (const { calls } of this.running.values()) calls.cancel();
    this.running.clear();
    this.change({ pending: undefined, picked: NOTHING_PICKED });
  }

  readonly chooseOI = (oi: OIChoice): void => {
    this.change({ picked: { ...this.snapshot.picked, oi } });
    this.loadOI(oi);
  };

  readonly chooseRollover = (rollover: RolloverChoice): void => {
    this.change({ picked: { ...this.snapshot.picked, rollover } });
    this.loadRollover(rollover);
  };

  private loadSection(name: FirstRequest): void {
    const { segmentType } = this;
    if (name === 'filters') {
      this.request(
        name,
        ({ renewed }) => renewed(MARKET_FILTERS[segmentType]),
        (entries) => {
          if (!entries) return;
          // A pull brings back the server's preselected options, but not over a newer choice.
          const isOver = !this.isQuiet && this.snapshot.picked === this.pickedBeforePull;
          if (isOver) this.change({ picked: NOTHING_PICKED });
          for (const entry of entries) this.loadPanel(entry);
        },
      );
    } else if (name === 'live') {
      this.request(
        name,
        ({ ask }) => ask(getMarketLive, {}),
        (live) => this.settle(name, live?.description || live?.date ? live : null),
      );
    } else if (isMover(name)) {
      this.request(
        name,
        async ({ ask }) => (await ask(MOVERS[name].overview, { segmentType })).marketData,
        (rows) => this.settle(name, rows?.length ? rows : null),
      );
    } else {
      const load = async ({ ask }: Calls) =>
        name === 'actions'
          ? (await ask(getCorporateAction, {})).corpActions
          : (await ask(getResultsOverview, {})).resultRecords;
      this.requestRows(name, load, (rows) => rows);
    }
  }

  private loadPanel(entry: MarketFilterEntry): void {
    const { picked } = this.snapshot;
    const { panels, firstOICategory } = PAGES[this.segmentType];
    if (entry.type === 'marketMovers' || !panels.includes(entry.type)) return;
    const offered = entry.categoryFilter;
    const category = firstOICategory ? { ...offered, optedFilter: offered?.filterList?.[0] ?? '' } : offered;
    if (!offersChoice(category)) return;
    if (entry.type === 'fiiDiiData') this.loadFiiDii(category.optedFilter);
    if (entry.type === 'oiAnalysis') this.loadOI(picked.oi ?? { category });
    if (entry.type === 'rolloverAnalysis' && offersChoice(entry.instrumentFilter))
      this.loadRollover(picked.rollover ?? { category, instrument: entry.instrumentFilter });
  }

  private loadFiiDii(category: string): void {
    this.request(
      'fiiDii',
      async ({ ask }) => fiiDiiCharts((await ask(getFIIDIIoverview, { category })).fiiDiiData, category),
      (charts) => this.settle('fiiDii', { chart: charts?.[0] }),
    );
  }

  private loadOI({ category }: OIChoice): void {
    const data = { segmentType: this.segmentType, category: category.optedFilter };
    this.requestRows(
      'oi',
      async ({ ask }) => (await ask(oiAnalysis, data)).oiAnalysisData,
      (rows) => ({ category, rows }),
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
    );
  }

  /** A failure clears the section. A reply without rows doesn't show a section that was hidden. */
  private requestRows<Name extends SectionName, Row>(
    name: Name,
    load: (calls: Calls) => Promise<Row[]>,
    section: (rows: Row[]) => SectionData[Name],
  ): void {
    this.request(name, load, (rows) => {
      const staysHidden = rows?.length === 0 && !this.snapshot.data[name];
      this.settle(name, staysHidden ? null : section(rows ?? []));
    });
  }

  /** After a failure, the reply is undefined. */
  private request<Reply>(
    name: Request,
    load: (calls: Calls) => Promise<Reply>,
    onOutcome: (reply: Reply | undefined) => void,
  ): void {
    const calls = new CallGroup();
    this.running.get(name)?.calls.cancel();
    this.heardAt = performance.now();
    this.running.set(name, {
      calls,
      askedAt: this.heardAt,
      again: () => this.request(name, load, onOutcome),
    });
    void load(calls)
      .catch((error: unknown) => void failureOf(error))
      .then((reply) => {
        if (calls.canceled) return;
        this.heardAt = performance.now();
        this.running.delete(name);
        if (reply !== undefined || !this.staysOnFailure(name)) onOutcome(reply);
        // The section that the page waits for may not be loaded at all.
        if (name === PAGES[this.segmentType].loadedWith || this.running.size === 0)
          this.change({ pending: undefined });
      });
  }

  private staysOnFailure(name: Request): boolean {
    const { data, picked } = this.snapshot;
    if (name === 'oi' && !isAnswered(picked.oi, data.oi ?? undefined)) return false;
    if (name === 'rollover' && !isAnswered(picked.rollover, data.rollover ?? undefined)) return false;
    return this.isQuiet && name in data;
  }

  private settle<Name extends SectionName>(name: Name, value: SectionData[Name]): void {
    const { data } = this.snapshot;
    if (!sameValue(data[name], value)) this.change({ data: { ...data, [name]: value } });
  }

  private change(change: Partial<Sections>): void {
    const differs = Object.entries(change).some(
      ([name, value]) => this.snapshot[name as keyof Sections] !== value,
    );
    if (differs) this.show({ ...this.snapshot, ...change });
  }
}
