import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Picture } from '@/components/common/icons';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ApplyButtons, FilterTags, Section, SortRow } from '@/components/common/sortFilter/pieces';
import { CLEARED, type SortFilterChoice, tapSortKey } from '@/components/common/sortFilter/sortFilterChoice';
import { TYPE } from '@/utils/fonts';
import type { SipFilterEntry } from '@/utils/sips';

/** The SIPs have no default order. */
const UNORDERED: SortFilterChoice = { ...CLEARED, optedSortOrder: '' };

interface SipFilterSheetProps {
  offered: NonNullable<SipFilterEntry['advancedFilter']>;
  chosen: Partial<SortFilterChoice>;
  onApply: (choice: SortFilterChoice) => void;
}

/** The server wants a sort key's type, knows two orders, and gets the frequencies as it offered them. */
export function SipFilterSheet({ offered, chosen, onApply }: SipFilterSheetProps) {
  const { filterBy = [], sortBy = [] } = offered;
  const { closePopUp } = useSheet();
  const [choice, setChoice] = useState({ ...UNORDERED, ...chosen });
  const apply = () => {
    onApply({ ...choice, optedFilter: filterBy.filter((name) => choice.optedFilter.includes(name)) });
    closePopUp();
  };
  return (
    <>
      <Section heading="Filters" />
      <Section lesser lined heading="Frequency">
        <FilterTags tags={filterBy} choice={choice} onChange={setChoice} />
      </Section>
      <Section lined heading="Sorting">
        {sortBy.map(({ dispName, type }) => {
          const order = type === choice.optedSortBy ? choice.optedSortOrder : '';
          const ascending = order === 'Ascending';
          return (
            <SortRow
              key={dispName}
              name={dispName}
              order={order}
              mark={(color) => (
                <View style={styles.mark}>
                  {type === 'date' ? (
                    <Picture name="CalendarImg" size={18} color={color} />
                  ) : (
                    <Text style={[TYPE.smallStrong, { color }]}>{ascending ? 'A-Z' : 'Z-A'}</Text>
                  )}
                  <Picture name={ascending ? 'ArrowDown' : 'ArrowUp'} size={18} color={color} />
                </View>
              )}
              onPress={() => setChoice(tapSortKey(choice, type, ['Descending', 'Ascending']))}
            />
          );
        })}
      </Section>
      <ApplyButtons onClear={() => setChoice(UNORDERED)} onApply={apply} />
    </>
  );
}

const styles = StyleSheet.create({ mark: { flexDirection: 'row', alignItems: 'center', gap: 8 } });
