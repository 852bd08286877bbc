import { DEFAULT_ORDER } from '@/components/common/sortFilter/sortFilterChoice';
import type { ReportFilterSelection } from '@/store/reportStore';
import { MONTH_NAMES } from '@/utils/dateText';
import { isEmptyObject } from '@/utils/symbols';
import type { DownloadQuery, MailQuery, ReportFilter, ReportQuery } from '../reportRecords';
import type { Report, ReportTrigger } from './report';

export type Period = Pick<ReportFilter, 'dateFilter' | 'fromDate' | 'toDate'>;

export const NO_PERIOD: Period = { dateFilter: '', fromDate: '', toDate: '' };

/** "05/04/2023", whatever follows it, as "05 Apr 2023". Any other text stays as it is. */
export function shownDate(date: string | undefined, separator = ' '): string {
  const [, day, month, year] = /^(\d\d)\D(\d\d)\D(\d{4})/.exec(date ?? '') ?? [];
  const name = MONTH_NAMES[Number(month) - 1];
  return name ? [day, name, year].join(separator) : String(date ?? '');
}

function filterOf(
  report: Partial<Report>,
  selection: ReportFilterSelection,
  trigger?: ReportTrigger,
): Omit<ReportFilter, keyof Period> {
  const { optedFilter: filterBy = [], optedSortOrder: sortOrder = '', optedSortBy: sortBy = '' } = selection;
  if (isEmptyObject(selection)) return { filterBy, sortOrder: report.initialOrder ?? '', sortBy };
  if (sortOrder !== DEFAULT_ORDER || report.followsReply) return { filterBy, sortOrder, sortBy };
  const named = (trigger === 'apply' && report.unsortedApplySends) || [];
  return {
    filterBy,
    sortOrder: named.includes('sortOrder') ? sortOrder : '',
    sortBy: named.includes('sortBy') ? sortBy : '',
  };
}

export function loadQuery(
  report: Report,
  period: Period,
  selection: ReportFilterSelection,
  trigger: ReportTrigger,
): ReportQuery {
  const { apply, selection: selected } = report.segmentTypeOn ?? {};
  const special = trigger === 'apply' ? apply : isEmptyObject(selection) ? undefined : selected;
  return {
    segmentType: special ?? report.segmentType,
    filterObj: { ...period, ...filterOf(report, selection, trigger) },
  };
}

export interface SharingQueries {
  email: MailQuery;
  download: DownloadQuery;
}

/** With a `day`, they request that day's document, for which the server uses `toDate`. */
export function sharingQueries(
  report: Pick<Report, 'email' | 'download'> & Partial<Report>,
  period = NO_PERIOD,
  selection: ReportFilterSelection = {},
  day?: string,
): SharingQueries {
  const { email, download } = report;
  const filter = filterOf(report, report.sharedWhole ? {} : selection);
  return {
    email: {
      reportType: email[0],
      segmentType: email[1],
      filterObj: { ...period, toDate: day ?? period.toDate, ...filter },
    },
    download: {
      reportType: download[0],
      segmentType: download[1],
      filterObj: { ...(day ? { ...NO_PERIOD, toDate: day } : period), filterBy: filter.filterBy },
    },
  };
}
