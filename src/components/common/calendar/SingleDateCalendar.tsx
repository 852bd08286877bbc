import { startOfMonth } from 'date-fns/startOfMonth';
import { useState } from 'react';
import { serverToday } from '@/services/serverToday';
import { dateText, readDateText } from '@/utils/dateText';
import { CalendarBox } from './CalendarBox';
import { DateField } from './DateField';

/** Every date is a text such as "05 Mar 2024". */
interface SingleDateCalendarProps {
  /** The day to start from. */
  from?: string;
  label?: string;
  onSelect: (date: string) => void;
  onCancel: () => void;
}

/** A modal that picks one day from today on. Open while it is mounted. */
export function SingleDateCalendar({
  from,
  label = 'Select Date',
  onSelect,
  onCancel,
}: SingleDateCalendarProps) {
  const [today] = useState(serverToday);
  const [chosen, setChosen] = useState(() => readDateText(from));
  const [view, setView] = useState<{ month: Date; marked?: Date }>({
    month: startOfMonth(chosen ?? today),
    marked: chosen,
  });
  const show = (month: Date) => setView({ month });
  return (
    <CalendarBox
      today={today}
      month={view.month}
      marked={view.marked}
      allowsYear={(month) => month.getFullYear() >= today.getFullYear()}
      allowsDay={(day) => day >= today}
      onYear={show}
      onMonth={show}
      onDay={(day) => {
        setChosen(day);
        setView({ ...view, marked: day });
      }}
      onDone={chosen && (() => onSelect(dateText(chosen)))}
      onCancel={onCancel}
    >
      <DateField label={label} date={chosen && dateText(chosen)} />
    </CalendarBox>
  );
}
