import { useState } from 'react';
import type { SortOrder } from '@/utils/sortOrder';
import { SortFilterForm } from './SortFilterForm';
import { CLEARED, DEFAULT_ORDER, type SortFilterChoice, type SortKey, withChosen } from './sortFilterChoice';

interface SortFilterSheetProps {
  tags?: readonly string[];
  sortKeys?: readonly SortKey[];
  /** The current choice. With tags, the sheet works on a copy until "Apply"; else this has to be updated. */
  chosen: Partial<SortFilterChoice>;
  /** The sort order after "Clear All". */
  clearedOrder?: SortOrder;
  /** Called by "Apply", or by each tap on a sort key if there are no tags. */
  onApply: (choice: SortFilterChoice) => void;
}

/** A sheet's content in which the client filters and sorts a list. */
export function SortFilterSheet(props: SortFilterSheetProps) {
  const { sortKeys = [], chosen, clearedOrder = DEFAULT_ORDER, onApply } = props;
  const [tags] = useState(() => withChosen(props.tags, chosen));
  const current = { ...CLEARED, optedSortBy: sortKeys[0]?.dispName ?? '', ...chosen };
  const [copy, setCopy] = useState<SortFilterChoice>(current);
  return (
    <SortFilterForm
      tags={tags}
      sortKeys={sortKeys}
      choice={tags.length > 0 ? copy : current}
      onChange={setCopy}
      onClear={() => setCopy({ ...CLEARED, optedSortOrder: clearedOrder })}
      onApply={onApply}
    />
  );
}
