/** What one report offers for one segment; `type` names both. */
export interface ReportFilterEntry {
  type: string;
  advancedFilter: {
    dateFilter: {
      filterList: string[];
      optedFilter: string;
      /** Both as DD/MM/YYYY. */
      fromDate: string;
      toDate: string;
      isFYCalendar: string;
    };
    filterBy: string[];
    sortBy: { dispName: string; type: string }[];
  };
}
