import { useEffect, useRef, useState } from 'react';
import { SortFilterForm } from '@/components/common/sortFilter/SortFilterForm';
import {
  NOTHING_CHOSEN,
  type SortFilterChoice,
  type SortKey,
} from '@/components/common/sortFilter/sortFilterChoice';
import type { ReportFilterSelection } from '@/store/reportStore';
import type { Report } from './report';

interface ReportFilterSheetProps {
  report: Pick<Report, 'clearAll' | 'sheet'>;
  tags: readonly string[];
  sortKeys: readonly SortKey[];
  stored: ReportFilterSelection | undefined;
  onApply: (choice: SortFilterChoice) => void;
  /** Clears the stored filters. */
  onClear: () => void;
  /** Called if the sheet is closed after that without "Apply". */
  onLeftCleared: () => void;
}

/** The reports differ in when "Clear All" and "Apply" load them. */
export function ReportFilterSheet(props: ReportFilterSheetProps) {
  const { report, tags, sortKeys, stored, onApply, onClear, onLeftCleared } = props;
  const { startsOnFirstKey, appliesOnlyChanges, ...look } = report.sheet ?? {};
  const [choice, setChoice] = useState<SortFilterChoice>({
    ...NOTHING_CHOSEN,
    ...(startsOnFirstKey && sortKeys[0] && { optedSortBy: sortKeys[0].dispName }),
    ...stored,
  });
  const applied = useRef(choice);
  const whenClosed = useRef<() => void>(undefined);
  useEffect(() => () => whenClosed.current?.(), []);

  const apply = (next: SortFilterChoice) => {
    if (appliesOnlyChanges && next === applied.current) return;
    applied.current = next;
    whenClosed.current = undefined;
    onApply(next);
  };
  const clear = () => {
    const cleared = { ...NOTHING_CHOSEN };
    setChoice(cleared);
    if (report.clearAll === 'applies') apply(cleared);
    if (report.clearAll) return;
    onClear();
    whenClosed.current = onLeftCleared;
  };
  return (
    <SortFilterForm
      {...look}
      tags={tags}
      sortKeys={sortKeys}
      choice={choice}
      onChange={setChoice}
      onClear={clear}
      onApply={apply}
    />
  );
}
