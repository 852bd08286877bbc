import { isFiltered, type SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { ERROR_INFOID } from '@/constants/codes';
import { CallFailed } from '@/services/api/ask';
import { askAndKeepTime } from '@/services/api/askAndKeepTime';
import type { Load } from '@/services/api/DataLoader';
import type { LoadReason } from '@/services/api/loaded';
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

/** What stands above a report: its period, and its entry in the filter list. */
export interface Setting {
  /** Undefined until the filter list has loaded. */
  entry: AdvancedFilter | undefined;
  /** As long as rows are shown, it is theirs. */
  period: Period;
  /** Counts the client's choices. Each is loaded from nothing. */
  choices: number;
}

interface Choice {
  trigger: ReportTrigger;
  selection?: ReportFilterSelection;
}

type ReportLoad = Omit<Load, 'ask'>;

const CUSTOM = 'custom';

const rangeOf = ({ fromDate, toDate }: AdvancedFilter['dateFilter']) =>
  fromDate && toDate ? { fromDate: shownDate(fromDate), toDate: shownDate(toDate) } : undefined;

/** Holds a report's filter-list entry and period, and loads the report. The client's filters are in the store. */
export class ReportReader<Reply extends ReportReply> extends Observable<Setting> {
  /** The client's latest choice, until the next load starts. */
  private chosen: Choice | undefined;
  /** The filters in the last reply, for a report with `followsReply`. */
  private inForce: ReportFilterSelection = {};
  /** The entry was made from a reply. A pull still loads the filter list. */
  private unlisted = false;
  /** When the entry was found. The next day has another range. */
  private foundAt = 0;
  /** The client has chosen the period. */
  private hasOwnPeriod = false;

  constructor(
    private readonly report: Report<Reply>,
    private readonly onFilterListFailure: (failure: RequestFailure, reason: LoadReason) => void,
  ) {
    super({ entry: undefined, period: NO_PERIOD, choices: 0 });
  }

  readonly load = async (load: ReportLoad): Promise<Reply> => {
    const { report, chosen } = this;
    this.chosen = undefined;
    let trigger = chosen?.trigger ?? triggerOf(load.reason);
    const isOld = !wasToday(this.foundAt);
    // What the client chooses needs nothing from the filter list but the new day's range.
    const needsEntry = chosen
      ? isOld && this.snapshot.entry && this.followsEntry()
      : isOld || (this.unlisted && trigger === 'pull');
    if (needsEntry) trigger = await this.findEntry(load, trigger);

    let period = this.periodOn(trigger);
    // Not on "Try Again", which must load what the client has chosen.
    const clears = load.reason === 'pull' && report.pullClearsSelection;
    /** Puts above the report what it now answers, or is about to. */
    const settle = () => {
      if (clears) this.store({});
      this.show({ ...this.snapshot, period });
    };
    // Without rows that this could be wrong for, the client filters and shares what is being loaded.
    if (!load.hasAnswer) settle();
    try {
      let reply = await this.ask(load, trigger, period, clears ? {} : chosen?.selection);
      const named = reply.advancedFilter?.dateFilter;
      if (report.period === 'named' && named && period.dateFilter === CUSTOM)
        period = { ...period, fromDate: named.fromDate ?? '', toDate: named.toDate ?? '' };
      const range = this.follow(reply);
      // Only once, or a server that changes the range each time would cause an endless loop.
      if (range && (range.fromDate !== period.fromDate || range.toDate !== period.toDate)) {
        period = { ...period, ...range };
        reply = await this.ask(load, 'period', period);
        period = { ...period, ...this.follow(reply) };
      }
      settle();
      return reply;
    } catch (error) {
      if (error instanceof CallFailed && error.failure.infoID === ERROR_INFOID.NO_DATA) settle();
      throw error;
    }
  };

  choosePeriod(period: Partial<Period>): void {
    this.hasOwnPeriod = true;
    this.loadFor({ trigger: 'period' }, { ...NO_PERIOD, dateFilter: CUSTOM, ...period });
  }

  choose(choice: SortFilterChoice): void {
    this.store(this.report.forgetsUnsorted && !isFiltered(choice) ? {} : choice);
    this.loadFor({ trigger: 'apply', selection: choice });
  }

  store(selection: ReportFilterSelection): void {
    rootStore.dispatch(storeReportSelection(this.report.type, selection));
  }

  /** Loads the report for what the client has chosen or cleared, now or when they return to it. */
  reread(): void {
    this.loadFor({ trigger: 'period' });
  }

  /** Asks for what is on the screen now. */
  sharing(day?: string): SharingQueries {
    return sharingQueries(this.report, this.snapshot.period, this.selection(), day);
  }

  private loadFor(chosen: Choice, period = this.snapshot.period): void {
    this.chosen = chosen;
    this.show({ ...this.snapshot, period, choices: this.snapshot.choices + 1 });
  }

  /** The range is that of the filter list, and changes with the day. */
  private followsEntry(): boolean {
    return this.report.period === 'range' && !this.hasOwnPeriod;
  }

  private selection(): ReportFilterSelection {
    const { type, followsReply } = this.report;
    return followsReply ? this.inForce : (rootStore.getState().reportStore.selections[type] ?? {});
  }

  private async findEntry(load: ReportLoad, trigger: ReportTrigger): Promise<ReportTrigger> {
    const { type, period, withoutEntry } = this.report;
    const known = REPORT_FILTERS.getSnapshot();
    const asksAgain = trigger === 'pull' || withoutEntry === 'asksOnFocus';
    const get = asksAgain && known && !entryOf(known, type) ? load.renewed : load.kept;
    let entry: AdvancedFilter | undefined;
    try {
      entry = entryOf(await get(REPORT_FILTERS), type);
    } catch (error) {
      if (!(error instanceof CallFailed)) throw error;
      this.onFilterListFailure(error.failure, load.reason);
      // Without the list, a range that was pulled goes by the word of a visit.
      return trigger === 'pull' && period === 'range' ? 'focus' : trigger;
    }
    if (entry) {
      this.unlisted = false;
      this.found(entry);
      return this.hasOwnPeriod || trigger === 'apply' ? trigger : 'first';
    }
    if (trigger === 'pull' && withoutEntry === 'loadsOnPull') return trigger;
    throw new CallFailed({ kind: 'incomplete' });
  }

  private periodOn(trigger: ReportTrigger): Period {
    const { report } = this;
    const { entry, period } = this.snapshot;
    const offered = entry?.dateFilter;
    if (report.period === 'none') return NO_PERIOD;
    if (report.period === 'named') {
      // Also if the list has come later than the rows.
      const startsOver = trigger === 'first' || trigger === 'focus' || !period.dateFilter;
      return offered && startsOver ? { ...NO_PERIOD, dateFilter: offered.optedFilter } : period;
    }
    const range = { ...period, ...(this.followsEntry() && offered && rangeOf(offered)) };
    // What the client filters keeps the word under which it was loaded.
    if (trigger === 'apply' && period.fromDate) return range;
    // For a pull, some reports only send their special word if a range was chosen.
    if (trigger === 'pull' && report.rangeWordOn?.pull && !range.fromDate) return NO_PERIOD;
    return { ...range, dateFilter: report.rangeWordOn?.[trigger] ?? CUSTOM };
  }

  private async ask(
    load: ReportLoad,
    trigger: ReportTrigger,
    period: Period,
    selection = this.selection(),
  ): Promise<Reply> {
    const { report } = this;
    const query = loadQuery(report, period, selection, trigger);
    // Neither for "Try Again" nor for the range to which a reply has moved.
    const sendsTags = trigger === 'pull' && load.reason === 'pull';
    if (report.followsReply && !sendsTags) query.filterObj.filterBy = [];
    const reply = await askAndKeepTime(load, report.call, query);
    const rows = reply.reportList ?? [];
    if (!Array.isArray(rows) || !rows.every(Boolean)) throw new Error('The rows of the report are no list');
    return reply;
  }

  /** Takes over the filters of a reply. Returns its range. */
  private follow({ advancedFilter }: Reply): ReturnType<typeof rangeOf> {
    if (!this.report.followsReply || !advancedFilter) return undefined;
    const { dateFilter, optedFilterBy, optedSortBy, optedSortOrder } = advancedFilter;
    this.inForce = { optedFilter: listOf(optedFilterBy), optedSortBy, optedSortOrder };
    const range = dateFilter && rangeOf(dateFilter);
    if (!range) return undefined;
    this.unlisted ||= !this.snapshot.entry;
    this.found({ filterBy: [], sortBy: [], dateFilter });
    return range;
  }

  private found(entry: AdvancedFilter): void {
    this.foundAt = Date.now();
    this.show({ ...this.snapshot, entry });
  }
}

function triggerOf(reason: LoadReason): ReportTrigger {
  if (reason === 'pull' || reason === 'retry') return 'pull';
  return reason === 'first' || reason === 'focus' ? 'focus' : 'period';
}
