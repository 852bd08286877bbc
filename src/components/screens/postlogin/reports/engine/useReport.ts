import { useState, useSyncExternalStore } from 'react';
import { useLoaderOnReturn } from '@/components/common/load/useLoaderOnReturn';
import { type ServerData, useServerData } from '@/components/common/load/useServerData';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { isFiltered, withChosen } from '@/components/common/sortFilter/sortFilterChoice';
import { ALERT_MESSAGES } from '@/constants/messages';
import { checkForReqFailed } from '@/services/api/checkForReqFailed';
import { useAppSelector } from '@/store/rootStore';
import type { ReportReply } from '../reportRecords';
import { ReportFilterSheet } from './ReportFilterSheet';
import { ReportReader, type Setting } from './ReportReader';
import type { Report } from './report';
import type { Period } from './reportQuery';
import { useSharing } from './useSharing';

export interface OpenReport<Reply extends ReportReply = ReportReply> extends Setting {
  report: Report<Reply>;
  loaded: Omit<ServerData<Reply>, 'replace'>;
  /** The day on which the server made the report. */
  asOn: string | undefined;
  filtered: boolean;
  tags: readonly string[] | undefined;
  choosePeriod(period: Partial<Period>): void;
  /** Undefined while there is nothing to choose. */
  openFilter: (() => void) | undefined;
  /** Opens the sheet to share the report, or the document of one day. */
  share(day?: string): void;
}

/** Loads a report on focus, and provides its actions. */
export function useReport<Reply extends ReportReply>(
  report: Report<Reply>,
  asOnOf: (reply: Reply) => string | undefined = ({ asOnDate }) => asOnDate,
): OpenReport<Reply> {
  const { onFailureResp, showToastMessage } = useScreen();
  const { openPopUp } = useSheet();
  const offerSharing = useSharing(report.type);
  const [reader] = useState(() => new ReportReader(report, onFailureResp));
  const setting = useSyncExternalStore(reader.subscribe, reader.getSnapshot);
  const selection = useAppSelector((state) => state.reportStore.selections[report.type]);
  const loaded = useServerData({
    query: setting.choices,
    load: reader.load,
    changedBy: report.changedBy,
    clearOn: checkForReqFailed,
  });
  // The rows may be about to give way to those of another period.
  useLoaderOnReturn(loaded);

  const { filterBy = [], sortBy = [] } = setting.entry ?? {};
  const tags = withChosen(filterBy, selection);
  const sortKeys = report.tagsOnly ? [] : sortBy;
  const openFilter = () =>
    openPopUp(ReportFilterSheet, { report, tags, sortKeys, stored: selection, reader }, { label: 'Filter' });

  const asOn = loaded.data && asOnOf(loaded.data);
  return {
    ...setting,
    asOn,
    report,
    loaded,
    filtered: isFiltered(selection ?? {}),
    tags: selection?.optedFilter,
    openFilter: tags.length + sortKeys.length > 0 ? openFilter : undefined,
    choosePeriod: (period) => reader.choosePeriod(period),
    share(day) {
      const isComing = loaded.state === 'loading' && !report.sharedOnceShown;
      if (loaded.data || isComing) offerSharing(asOn, reader.sharing(day));
      else showToastMessage(ALERT_MESSAGES.NODATA_SHARE);
    },
  };
}
