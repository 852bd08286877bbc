import { useEffect, useRef, useState } from 'react';
import { useSheet } from '@/components/common/sheet/useSheet';
import type { SortOrder } from '@/utils/sortOrder';
import { SortFilterForm } from './SortFilterForm';
import { CLEARED, DEFAULT_ORDER, type SortFilterChoice, type SortKey, withChosen } from './sortFilterChoice';

interface ListChoice {
  chosen: Partial<SortFilterChoice>;
  /** Called by "Apply", or by each tap on a sort key if there are no tags. */
  onApply: (choice: SortFilterChoice) => void;
}

interface Offer {
  tags?: readonly string[];
  sortKeys?: readonly SortKey[];
  /** The sort order after "Clear All". */
  clearedOrder?: SortOrder;
}

/**
 * Returns the function that opens the sheet in which the client filters and sorts a list. Without tags, it shows the
 * list's own choice, also when that goes back because its rows can't be loaded.
 */
export function useSortFilterSheet(list: ListChoice) {
  const { openPopUp } = useSheet();
  const opened = useRef<{ update(list: ListChoice): void }>(undefined);
  useEffect(() => opened.current?.update(list));
  return (offer: Offer, label: string) => {
    opened.current = openPopUp(SortFilterSheet, { ...offer, ...list }, { label });
  };
}

/** With tags, the client works on a copy of the choice until "Apply". */
function SortFilterSheet({ chosen, onApply, ...offer }: ListChoice & Offer) {
  const { sortKeys = [], clearedOrder = DEFAULT_ORDER } = offer;
  const [tags] = useState(() => withChosen(offer.tags, chosen));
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
