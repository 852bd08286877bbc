import type { SortMarks } from '@/components/common/sortFilter/SortFilterForm';
import type { ServerCall } from '@/services/api/serverCall';
import type { Resource } from '@/services/api/serverWrite';
import type { SortOrder } from '@/utils/sortOrder';
import type { ReportQuery, ReportReply } from '../reportRecords';

/** A segment as the calls for reports name it. Its tab shows the same word. */
export type Segment = 'Equity' | 'Derivative' | 'Currency' | 'Commodity';

/** Why a report is loaded. A retry counts as `pull`, and what the app loads by itself as `period`, unless on focus. */
export type ReportTrigger = 'first' | 'focus' | 'pull' | 'period' | 'apply';

/** The report and its segment, as one call spells them. */
type Spelling = readonly [reportType: string, segmentType: string];

/**
 * The configuration of a report for one segment. The same thing is spelt differently in different calls, which the
 * server may rely on.
 */
export interface Report<Reply extends ReportReply = ReportReply> {
  /** Identifies its entry in the filter list, and its filters in the store. */
  type: string;
  /** The label of its tab. */
  segment?: Segment;
  call: ServerCall<ReportQuery, Reply>;
  /** Loads again after a write that has changed this, or may have. */
  changedBy?: Resource;
  /** Undefined is left out of the request. */
  segmentType: string | undefined;
  /** Replaces it in the load after "Apply", and in later loads while filters are stored. */
  segmentTypeOn?: { apply?: string; selection?: string };
  email: Spelling;
  download: Spelling;
  /** E-mail and download ignore the filters. */
  sharedWhole?: boolean;
  /** It can't be shared before it is shown. By default it can while it loads: the server makes its own copy. */
  sharedOnceShown?: boolean;
  /** The configuration key of the text for an empty report. */
  emptyKey: string;

  /** Dates from a calendar, a named period from the server's list, or none. */
  period: 'range' | 'named' | 'none';
  /** Default: as in the filter list. */
  calendar?: 'financialYears' | 'calendarYears';
  /** Other words than "custom" for a range. */
  rangeWordOn?: Partial<Record<ReportTrigger, string>>;
  /** Range and filters come from the last reply. The client can't choose filters. */
  followsReply?: boolean;
  /**
   * What happens without an entry in the filter list. Default: the load fails. `loadsOnPull`: a pull still loads the
   * report. `asksOnFocus`: each visit loads the filter list again.
   */
  withoutEntry?: 'loadsOnPull' | 'asksOnFocus';

  /** The client can't sort the report. */
  tagsOnly?: boolean;
  /** The sort order that is sent while no filters are stored. */
  initialOrder?: SortOrder;
  /** Members that are still sent in the first load after applying "Default order". */
  unsortedApplySends?: readonly ('sortOrder' | 'sortBy')[];
  /** "Default order" without tags clears the stored filters. */
  forgetsUnsorted?: boolean;
  pullClearsSelection?: boolean;
  /**
   * Default: "Clear All" clears the stored filters. `applies`: also loads the report. `waits`: does nothing until
   * "Apply".
   */
  clearAll?: 'applies' | 'waits';
  sheet?: {
    /** If nothing is chosen, "Apply" gets the first key in the default order. */
    startsOnFirstKey?: boolean;
    /** "Apply" without a tap before it only closes the sheet. */
    appliesOnlyChanges?: boolean;
    /** Shows the buttons even if there are no tags. */
    alwaysButtons?: boolean;
    /** Other icons for some keys. */
    marks?: SortMarks;
  };
}
