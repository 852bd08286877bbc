import type { ReportFilterEntry } from '@/utils/reportFilters';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

/** How the client sorted and filtered one report; empty when nothing is chosen. */
export interface ReportFilterSelection {
  optedSortBy?: string;
  optedFilter?: string[];
  optedSortOrder?: string;
}

interface Reports {
  /** What each report can be filtered and sorted by, as the server gave it. */
  reportFilterListResponse: { reportFilterList?: (ReportFilterEntry | null)[] };
  /** By the `type` of the report's entry in the filter list. */
  selections: Record<string, ReportFilterSelection>;
}

const reports = makeSlice<Reports>({ reportFilterListResponse: {}, selections: {} });

export const reportReducer = reports.reducer;

reports.resetsOn([anotherClient]);

export const storeReportFilterListResponse = reports.sets(
  'reportFilterListResponse',
  'reportFilterListResponse',
);
export const storeReportSelection = reports.changes(
  'Report Selection',
  (report: string, selection: ReportFilterSelection) => ({ report, selection }),
  ({ report, selection }, { selections }) => ({ selections: { ...selections, [report]: selection } }),
);
