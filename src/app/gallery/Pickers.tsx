import { useState } from 'react';
import { DateRangeCalendar } from '@/components/common/calendar/DateRangeCalendar';
import { SingleDateCalendar } from '@/components/common/calendar/SingleDateCalendar';
import { TradeDateCalendar } from '@/components/common/calendar/TradeDateCalendar';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import { NOTHING_CHOSEN } from '@/components/common/sortFilter/sortFilterChoice';
import { Choices, Section } from './Section';

const SORT_KEYS = [
  { dispName: 'Alphabetically', type: 'name' },
  { dispName: 'Date', type: 'date' },
];
const TAGS = ['Daily', 'Weekly', 'Monthly'];

export function Pickers() {
  const { showToastMessage } = useScreen();
  const [calendar, setCalendar] = useState<'year' | 'past' | 'coming'>();
  const onCancel = () => setCalendar(undefined);
  const onSelect = (...days: string[]) => {
    onCancel();
    showToastMessage(`Picked ${days.join(' to ')}`);
  };

  return (
    <Section title="Calendars and filters">
      <Choices
        actions={{
          'Financial year': () => setCalendar('year'),
          'Past day': () => setCalendar('past'),
          'Coming day': () => setCalendar('coming'),
          'Sort only': useSortSheet([]),
          'Filter and sort': useSortSheet(TAGS),
        }}
      />
      {calendar === 'year' && <DateRangeCalendar financialYears onSelect={onSelect} onCancel={onCancel} />}
      {calendar === 'past' && <TradeDateCalendar onSelect={onSelect} onCancel={onCancel} />}
      {calendar === 'coming' && <SingleDateCalendar onSelect={onSelect} onCancel={onCancel} />}
    </Section>
  );
}

function useSortSheet(tags: readonly string[]): () => void {
  const { showToastMessage } = useScreen();
  const [chosen, setChosen] = useState(NOTHING_CHOSEN);
  const openSheet = useSortFilterSheet({
    chosen,
    onApply: (choice) => {
      setChosen(choice);
      showToastMessage(`Applied ${choice.optedSortBy} ${choice.optedSortOrder} ${choice.optedFilter}`);
    },
  });
  return () => openSheet({ tags, sortKeys: SORT_KEYS }, 'Filter and sort');
}
