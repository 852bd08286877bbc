import { isFiltered, type SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { CallFailed } from '@/services/api/ask';
import { askAndKeepTime } from '@/services/api/askAndKeepTime';
import type { Calls } from '@/services/api/CallGroup';
import type { LoadReason } from '@/services/api/DataLoader';
import type { RequestFailure } from '@/services/api/placeRequest';
import { wasToday } from '@/services/serverToday';
import { type ReportFilterSelection, storeReportSelection } from '@/store/reportStore';
import { rootStore } from '@/store/rootStore';
import { Observable } from '@/utils/Observable';
import type { AdvancedFilter, ReportReply } from '../reportRecords';
import { entryOf, listOf, REPORT_FILTERS } from './filterList';
import type { Report, ReportTrigger } from './report';
import {
  loadQuery,
  NO_PERIOD,
  type Period,
  type SharingQueries,
  sharingQueries,
  shownDate,
} from './reportQuery';

/** The current period of a report, and its entry in the filter list. */
export interface Setting {
  /** Undefined until the filter list has loaded. */
  entry: AdvancedFilter | undefined;
  period: Period;
}

interface ReportCriteria {
  period: Period;
  selection: ReportFilterSelection;
}

type ReportLoad = Pick<Calls, 'askWhole' | 'kept' | 'renewed'> & { reason: LoadReason };

const CUSTOM = 'custom';

const rangeOf = ({ fromDate, toDate }: AdvancedFilter['dateFilter']) =>
  fromDate && toDate ? { fromDate: shownDate(fromDate), toDate: shownDate(toDate) } : undefined;

/** Holds a report's filter-list entry and period, and loads the report. The client's filters are in the store. */
export class ReportReader<Reply extends ReportReply> extends Observable<Setting> {
  /** The client's latest choice, until the next load starts. */
  private chosen: { trigger: ReportTrigger; selection?: ReportFilterSelection } | undefined;
  /** The filters in the last reply, for a report with `followsReply`. */
  private inForce: ReportFilterSelection = {};
  /** The entry was made from a reply. A pull still loads the filter list. */
  private unlisted = false;
  /** When the entry was found. The next day has another range. */
  private foundAt = 0;
  /** The client has chosen the period. */
  private hasOwnPeriod = false;
  /** The criteria of the displayed reply. */
  private answered: ReportCriteria = { period: NO_PERIOD, selection: {} };

  constructor(
    private readonly report: Report<Reply>,
    private readonly onFilterListFailure: (failure: RequestFailure) => void,
  ) {
    super({ entry: undefined, period: NO_PERIOD });
  }

  readonly load = async (load: ReportLoad): Promise<Reply> => {
    const { report, chosen } = this;
    this.chosen = undefined;
    let trigger = chosen?.trigger ?? triggerOf(load.reason);
    // "Try Again" must load what the client has chosen.
    if (load.reason === 'pull' && report.pullClearsSelection) this.store({});
    const lacksEntry =
      !this.snapshot.entry || !wasToday(this.foundAt) || (this.unlisted && trigger === 'pull');
    if (!chosen && lacksEntry) trigger = await this.findEntry(load, trigger);

    this.setPeriod(this.periodOn(trigger));
    const reply = await this.ask(load, trigger, chosen?.selection);
    const named = reply.advancedFilter?.dateFilter;
    if (report.period === 'named' && named && this.snapshot.period.dateFilter === CUSTOM)
      this.setPeriod({ fromDate: named.fromDate ?? '', toDate: named.toDate ?? '' });
    // Only once, or a server that changes the range each time would cause an endless loop.
    const last = this.follow(reply) ? await this.ask(load, 'period') : reply;
    if (last !== reply) this.follow(last);
    this.answered = this.criteria();
    return last;
  };

  choosePeriod(period: Partial<Period>): void {
    this.setPeriod({ ...NO_PERIOD, ...period });
    this.hasOwnPeriod = true;
    this.chosen = { trigger: 'period' };
  }

  choose(choice: SortFilterChoice): void {
    this.store(this.report.forgetsUnsorted && !isFiltered(choice) ? {} : choice);
    this.chosen = { trigger: 'apply', selection: choice };
  }

  store(selection: ReportFilterSelection): void {
    rootStore.dispatch(storeReportSelection(this.report.type, selection));
  }

  /** The next load has cleared filters. */
  reread(): void {
    this.chosen = { trigger: 'period' };
  }

  /** Whether the displayed reply has another period or other filters than those shown above it. */
  isOutdated(): boolean {
    const textOf = ({ period: { dateFilter, ...range }, selection }: ReportCriteria) =>
      JSON.stringify([this.report.period === 'named' ? dateFilter : range, selection]);
    return textOf(this.answered) !== textOf(this.criteria());
  }

  sharing(day?: string): SharingQueries {
    return sharingQueries(this.report, this.answered.period, this.answered.selection, day);
  }

  private selection(): ReportFilterSelection {
    const { type, followsReply } = this.report;
    return followsReply ? this.inForce : (rootStore.getState().reportStore.selections[type] ?? {});
  }

  private criteria(): ReportCriteria {
    return { period: this.snapshot.period, selection: this.selection() };
  }

  private async findEntry(load: ReportLoad, trigger: ReportTrigger): Promise<ReportTrigger> {
    const { type, withoutEntry } = this.report;
    const known = REPORT_FILTERS.getSnapshot();
    const asksAgain = trigger === 'pull' || withoutEntry === 'asksOnFocus';
    const get = asksAgain && known && !entryOf(known, type) ? load.renewed : load.kept;
    let entry: AdvancedFilter | undefined;
    try {
      entry = entryOf(await get(REPORT_FILTERS), type);
    } catch (error) {
      if (!(error instanceof CallFailed)) throw error;
      this.onFilterListFailure(error.failure);
      return 'focus';
    }
    if (entry) {
      const keepsPeriod = this.hasOwnPeriod && this.snapshot.entry !== undefined;
      this.unlisted = false;
      this.found(entry);
      if (keepsPeriod) return trigger;
      this.hasOwnPeriod = false;
      return 'first';
    }
    if (trigger === 'pull' && withoutEntry === 'loadsOnPull') return trigger;
    throw new CallFailed({ kind: 'incomplete' });
  }

  private periodOn(trigger: ReportTrigger): Partial<Period> {
    const { report } = this;
    const offered = this.snapshot.entry?.dateFilter;
    if (report.period === 'none') return {};
    if (report.period === 'named') {
      const startsOver = offered && (trigger === 'first' || trigger === 'focus');
      return startsOver ? { ...NO_PERIOD, dateFilter: offered.optedFilter } : {};
    }
    if (trigger === 'apply') return {};
    // For a pull, some reports only send their special word if a range was chosen.
    if (trigger === 'pull' && report.rangeWordOn?.pull && !this.snapshot.period.fromDate) return NO_PERIOD;
    const dateFilter = report.rangeWordOn?.[trigger] ?? CUSTOM;
    return { dateFilter, ...(trigger === 'first' && offered && rangeOf(offered)) };
  }

  private async ask(load: ReportLoad, trigger: ReportTrigger, selection = this.selection()) {
    const { report } = this;
    const query = loadQuery(report, this.snapshot.period, selection, trigger);
    if (report.followsReply && trigger !== 'pull') query.filterObj.filterBy = [];
    const reply = await askAndKeepTime(load, report.call, query);
    const rows = reply.reportList ?? [];
    if (!Array.isArray(rows) || !rows.every(Boolean)) throw new Error('The rows of the report are no list');
    return reply;
  }

  /** Takes over the filters of a reply. Returns whether it has changed the range. */
  private follow({ advancedFilter }: Reply): boolean {
    if (!this.report.followsReply || !advancedFilter) return false;
    const { dateFilter, optedFilterBy, optedSortBy, optedSortOrder } = advancedFilter;
    this.inForce = { optedFilter: listOf(optedFilterBy), optedSortBy, optedSortOrder };
    const { entry, period } = this.snapshot;
    const range = dateFilter && rangeOf(dateFilter);
    if (!range) return false;
    this.unlisted ||= !entry;
    this.found({ filterBy: [], sortBy: [], dateFilter });
    this.setPeriod(range);
    return range.fromDate !== period.fromDate || range.toDate !== period.toDate;
  }

  private found(entry: AdvancedFilter): void {
    this.foundAt = Date.now();
    this.show({ ...this.snapshot, entry });
  }

  private setPeriod(change: Partial<Period>): void {
    this.show({ ...this.snapshot, period: { ...this.snapshot.period, ...change } });
  }
}

function triggerOf(reason: LoadReason): ReportTrigger {
  return reason === 'pull' || reason === 'retry' ? 'pull' : 'focus';
}
