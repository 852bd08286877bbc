import { useState } from 'react';
import { View } from 'react-native';
import { DropDown } from '@/components/common/input/DropDown';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { useCovered } from '@/components/common/screen/useCovered';
import { ERROR_INFOID } from '@/constants/codes';
import { CallFailed } from '@/services/api/ask';
import type { Filter } from '@/utils/marketFilters';

/** The client's choice, which is reset once they have left the page. */
export function usePick() {
  const [picked, pick] = useState<string>();
  useCovered(() => pick(undefined));
  return [picked, pick] as const;
}

/** The server's preselected option. If there is none, nothing is loaded and the list is empty. */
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
  // Keeps what is at the other end of the bar there.
  if (!filter?.filterList?.length) return <View />;
  return <DropDown values={filter.filterList} opted={picked ?? filter.optedFilter} selectedValue={onPick} />;
}

export const STOCK_EXCHANGES = ['NSE', 'BSE'] as const;

interface ExchangeChoiceProps<Exchange> {
  exchanges: readonly Exchange[];
  chosen: Exchange;
  /** Also called for the chosen one. */
  onChoose: (exchange: Exchange) => void;
}

export function ExchangeChoice<Exchange extends string>({
  exchanges,
  chosen,
  onChoose,
}: ExchangeChoiceProps<Exchange>) {
  if (exchanges.length < 2) return null;
  const options = exchanges.slice(0, 2).map((key) => ({ key, label: key }));
  return (
    <SegmentToggle
      label="Exchange"
      fill="strong"
      options={options}
      chosen={chosen}
      onChoose={onChoose}
      onChooseAgain={onChoose}
    />
  );
}
