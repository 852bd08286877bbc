import type { SortFilterSheetProps } from '@/components/common/sortFilter/SortFilterSheet';
import type { ServerCall } from '@/services/api/serverCall';
import type { ReportQuery, ReportReply } from '../reportRecords';

export type Segment = 'Equity' | 'Derivative' | 'Currency' | 'Commodity';

/** Why a report is asked for. A retry counts as a pull; a load without a filter list as a return to focus. */
export type ReportTrigger = 'first' | 'focus' | 'pull' | 'period' | 'apply';

/** The report and its segment, as one call spells them. */
type Spelling = readonly [reportType: string, segmentType: string];

/**
 * One report of one segment: all in which it differs from the others, but for its look. The same thing is spelt
 * differently from call to call, and the server may rely on that.
 */
export interface Report<Reply extends ReportReply = ReportReply> {
  /** Names its entry in the filter list, and its stored selection. */
  type: string;
  /** The label of its tab. */
  segment?: Segment;
  call: ServerCall<ReportQuery, Reply>;
  /** Undefined is left out of the request. */
  segmentType: string | undefined;
  /** In its place: when a choice is applied, and in all later loads while it is stored. */
  segmentTypeOn?: { apply?: string; selection?: string };
  email: Spelling;
  download: Spelling;
  /** E-mail and download go without tags and order. */
  sharedWhole?: boolean;
  /** The configuration's key for the text of an empty report. */
  emptyKey: string;

  /** Dates from a calendar, a name from the server's list, or always today. */
  period: 'range' | 'named' | 'none';
  /** Without one the entry decides. */
  calendar?: 'financialYears' | 'calendarYears';
  /** Where a range isn't called "custom". */
  rangeWordOn?: Partial<Record<ReportTrigger, string>>;
  /** Range, tags and order are the ones that the last reply named; the client has no filter to choose from. */
  followsReply?: boolean;
  /** Without an entry there is no report; except after a pull, or except that every visit asks for the list anew. */
  withoutEntry?: 'loadsOnPull' | 'asksOnFocus';

  /** The entry's sort keys aren't offered. */
  tagsOnly?: boolean;
  /** Sent while no selection is stored. */
  initialOrder?: string;
  /** What the load after applying "Default order" still names; all later ones name neither. */
  unsortedApplySends?: readonly ('sortOrder' | 'sortBy')[];
  /** A choice without tags in "Default order" is stored as no selection. */
  forgetsUnsorted?: boolean;
  pullClearsSelection?: boolean;
  /** "Clear All" empties the stored selection, unless it loads the report too or waits for "Apply". */
  clearAll?: 'applies' | 'waits';
  sheet?: Pick<SortFilterSheetProps, 'startsOnFirstKey' | 'appliesOnlyChanges' | 'alwaysButtons' | 'marks'>;
}
