import { Icon, type IconName } from '@/components/common/icons';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ApplyButtons, FilterTags, Section, SortRow } from './pieces';
import { DEFAULT_ORDER, type SortFilterChoice, type SortKey, tapSortKey } from './sortFilterChoice';

type MarkPair = readonly [ascending: IconName, descending: IconName];

/** By the name under which a key is shown. */
export type SortMarks = Readonly<Record<string, MarkPair>>;

const MARKS: SortMarks = {
  Alphabetically: ['AlphabeticallyUP', 'AlphabeticallyDown'],
  'Profit & Loss': ['PercentageUP', 'PercentageDown'],
  'Profit & Loss - absolute': ['PercentageUP', 'PercentageDown'],
  'Profit & Loss - percentage': ['AbsoluteUP', 'AbsoluteDown'],
  Date: ['DateUP', 'DateDown'],
};

/** Bars that grow: for quantities, values, tax and whatever else the server may offer. */
const NEUTRAL: MarkPair = ['QuantityUP', 'QuantityDown'];

interface SortFilterFormProps {
  tags: readonly string[];
  /** An empty list still gets its heading. */
  sortKeys: readonly SortKey[] | undefined;
  /** Other icons for some keys. */
  marks?: SortMarks;
  /** Shows the buttons even if there are no tags. */
  alwaysButtons?: boolean;
  choice: SortFilterChoice;
  onChange: (choice: SortFilterChoice) => void;
  onClear: () => void;
  /** Called by "Apply", or by each tap on a sort key if there are no buttons. */
  onApply: (choice: SortFilterChoice) => void;
}

/** A sheet's content with all that a list can be filtered and sorted by. Its owner holds the choice. */
export function SortFilterForm(props: SortFilterFormProps) {
  const { tags, sortKeys, marks, alwaysButtons, choice, onChange, onClear, onApply } = props;
  const { closePopUp } = useSheet();
  const hasButtons = tags.length > 0 || alwaysButtons;
  const sortBy = (key: string) => {
    const next = tapSortKey(choice, key);
    onChange(next);
    if (!hasButtons) onApply(next);
  };
  const applyAndClose = () => {
    onApply(choice);
    closePopUp();
  };
  const orderOf = (key: string) =>
    key === choice.optedSortBy && choice.optedSortOrder !== DEFAULT_ORDER ? choice.optedSortOrder : '';
  return (
    <>
      {tags.length > 0 && (
        <Section lined heading="Filter By">
          <FilterTags tags={tags} choice={choice} onChange={onChange} />
        </Section>
      )}
      {sortKeys && (
        <Section lined={hasButtons} heading="Sorting">
          {sortKeys.map(({ dispName }) => {
            const order = orderOf(dispName);
            const [up, down] = marks?.[dispName] ?? MARKS[dispName] ?? NEUTRAL;
            return (
              <SortRow
                key={dispName}
                name={dispName}
                order={order}
                mark={(color) => <Icon name={order === 'Descending' ? down : up} color={color} />}
                onPress={() => sortBy(dispName)}
              />
            );
          })}
        </Section>
      )}
      {hasButtons && <ApplyButtons onClear={onClear} onApply={applyAndClose} />}
    </>
  );
}
