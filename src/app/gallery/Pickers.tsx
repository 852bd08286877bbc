import { useState } from 'react';
import { DateRangeCalendar } from '@/components/common/calendar/DateRangeCalendar';
import { SingleDateCalendar } from '@/components/common/calendar/SingleDateCalendar';
import { TradeDateCalendar } from '@/components/common/calendar/TradeDateCalendar';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import { Choices, Section } from './Section';

const SORT_KEYS = [
  { dispName: 'Alphabetically', type: 'name' },
  { dispName: 'Date', type: 'date' },
];
const TAGS = ['Daily', 'Weekly', 'Monthly'];

export function Pickers() {
  const { showToastMessage } = useScreen();
  const { openPopUp } = useSheet();
  const [calendar, setCalendar] = useState<'year' | 'past' | 'coming'>();
  const onCancel = () => setCalendar(undefined);
  const onSelect = (...days: string[]) => {
    onCancel();
    showToastMessage(`Picked ${days.join(' to ')}`);
  };
  const sheet = (tags: readonly string[]) => () => {
    const open = openPopUp(
      SortFilterSheet,
      {
        tags,
        sortKeys: SORT_KEYS,
        chosen: {},
        onApply: (choice): void => {
          open.update({ chosen: choice });
          showToastMessage(`Applied ${choice.optedSortBy} ${choice.optedSortOrder} ${choice.optedFilter}`);
        },
      },
      { label: 'Filter and sort' },
    );
  };

  return (
    <Section title="Calendars and filters">
      <Choices
        actions={{
          'Financial year': () => setCalendar('year'),
          'Past day': () => setCalendar('past'),
          'Coming day': () => setCalendar('coming'),
          'Sort only': sheet([]),
          'Filter and sort': sheet(TAGS),
        }}
      />
      {calendar === 'year' && <DateRangeCalendar financialYears onSelect={onSelect} onCancel={onCancel} />}
      {calendar === 'past' && <TradeDateCalendar onSelect={onSelect} onCancel={onCancel} />}
      {calendar === 'coming' && <SingleDateCalendar onSelect={onSelect} onCancel={onCancel} />}
    </Section>
  );
}
