import type { SortOrder } from '@/utils/sortOrder';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

/** How the client sorted and filtered one report; empty when nothing is chosen. */
export interface ReportFilterSelection {
  optedSortBy?: string;
  optedFilter?: string[];
  optedSortOrder?: SortOrder;
}

interface Reports {
  /** By the `type` of the report's entry in the filter list. */
  selections: Record<string, ReportFilterSelection>;
}

const reports = makeSlice<Reports>({ selections: {} });

export const reportReducer = reports.reducer;

reports.resetsOn([anotherClient]);

export const storeReportSelection = reports.changes(
  'Report Selection',
  (report: string, selection: ReportFilterSelection) => ({ report, selection }),
  ({ report, selection }, { selections }) => ({ selections: { ...selections, [report]: selection } }),
);
