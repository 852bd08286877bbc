import { useState } from 'react';
import { DropDown } from '@/components/common/input/DropDown';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { ERROR_INFOID } from '@/constants/codes';
import { CallFailed } from '@/services/api/ask';
import type { Filter } from '@/utils/marketFilters';

/** What the client has picked on this visit; the next one begins without it. */
export function usePick() {
  const [picked, pick] = useState<string>();
  useOnBlur(() => pick(undefined));
  return [picked, pick] as const;
}

/** What a load begins with. Where the server offers nothing, nothing is asked and the list is empty. */
export function optedOf(filter: Filter | undefined): string {
  if (!filter?.optedFilter) throw new CallFailed({ kind: 'refused', infoID: ERROR_INFOID.NO_DATA });
  return filter.optedFilter;
}

interface FilterChoiceProps {
  filter: Filter | undefined;
  picked: string | undefined;
  onPick: (text: string) => void;
}

export function FilterChoice({ filter, picked, onPick }: FilterChoiceProps) {
  if (!filter?.filterList?.length) return null;
  return <DropDown values={filter.filterList} opted={picked ?? filter.optedFilter} selectedValue={onPick} />;
}

export const STOCK_EXCHANGES = ['NSE', 'BSE'] as const;

interface ExchangeChoiceProps {
  exchanges: readonly string[];
  chosen: string;
  /** Also for the one that is chosen. */
  onChoose: (exchange: string) => void;
}

export function ExchangeChoice({ exchanges, chosen, onChoose }: ExchangeChoiceProps) {
  if (exchanges.length < 2) return null;
  const options = exchanges.slice(0, 2).map((key) => ({ key, label: key }));
  return (
    <SegmentToggle
      label="Exchange"
      options={options}
      chosen={chosen}
      onChoose={onChoose}
      onChooseAgain={onChoose}
    />
  );
}
