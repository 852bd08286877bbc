import { type ComponentProps, useEffect, useRef } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SortFilterSheet } from './SortFilterSheet';

type SheetProps = ComponentProps<typeof SortFilterSheet>;
type ListChoice = Pick<SheetProps, 'chosen' | 'onApply'>;

/**
 * Returns the function that opens the sheet with what the server offers. While it is open, it shows the list's choice,
 * also when that goes back because its rows can't be loaded.
 */
export function useSortFilterSheet({ chosen, onApply }: ListChoice) {
  const { openPopUp } = useSheet();
  const opened = useRef<{ update(props: Partial<SheetProps>): void }>(undefined);
  const latest = useLatest(onApply);
  useEffect(() => opened.current?.update({ chosen }), [chosen]);
  return (offered: Omit<SheetProps, keyof ListChoice>, label: string) => {
    const apply: typeof onApply = (choice) => latest.current(choice);
    opened.current = openPopUp(SortFilterSheet, { ...offered, chosen, onApply: apply }, { label });
  };
}
