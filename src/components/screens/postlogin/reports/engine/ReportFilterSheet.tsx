import { useEffect, useRef, useState } from 'react';
import { SortFilterForm } from '@/components/common/sortFilter/SortFilterForm';
import {
  CLEARED,
  type SortFilterChoice,
  type SortKey,
} from '@/components/common/sortFilter/sortFilterChoice';
import type { ReportFilterSelection } from '@/store/reportStore';
import type { ReportReply } from '../reportRecords';
import type { ReportReader } from './ReportReader';
import type { Report } from './report';

interface ReportFilterSheetProps {
  report: Pick<Report, 'clearAll' | 'sheet'>;
  tags: readonly string[];
  sortKeys: readonly SortKey[];
  stored: ReportFilterSelection | undefined;
  reader: Pick<ReportReader<ReportReply>, 'choose' | 'store' | 'reread'>;
}

/** The reports differ in when "Clear All" and "Apply" load them. */
export function ReportFilterSheet(props: ReportFilterSheetProps) {
  const { report, tags, sortKeys, stored, reader } = props;
  const { startsOnFirstKey, appliesOnlyChanges, ...look } = report.sheet ?? {};
  const [choice, setChoice] = useState<SortFilterChoice>({
    ...CLEARED,
    ...(startsOnFirstKey && sortKeys[0] && { optedSortBy: sortKeys[0].dispName }),
    ...stored,
  });
  const applied = useRef(choice);
  const leftCleared = useRef(false);
  useEffect(
    () => () => {
      if (leftCleared.current) reader.reread();
    },
    [reader],
  );

  const apply = (next: SortFilterChoice) => {
    if (appliesOnlyChanges && next === applied.current) return;
    applied.current = next;
    leftCleared.current = false;
    reader.choose(next);
  };
  const clear = () => {
    const cleared = { ...CLEARED };
    setChoice(cleared);
    if (report.clearAll === 'applies') apply(cleared);
    else if (!report.clearAll) {
      reader.store({});
      leftCleared.current = true;
    }
  };
  return (
    <SortFilterForm
      {...look}
      tags={tags}
      sortKeys={sortKeys.length > 0 ? sortKeys : undefined}
      choice={choice}
      onChange={setChoice}
      onClear={clear}
      onApply={apply}
    />
  );
}
