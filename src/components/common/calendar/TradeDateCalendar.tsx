import { startOfMonth } from 'date-fns/startOfMonth';
import { useState } from 'react';
import { serverToday } from '@/services/serverToday';
import { dateText, MONTH_NAMES } from '@/utils/dateText';
import { CalendarBox } from './CalendarBox';
import { DateField } from './DateField';
import { carryToMonth, carryToYear, chosenDay } from './pastDayChoice';

interface TradeDateCalendarProps {
  /** As "05 Mar 2024". */
  onSelect: (date: string) => void;
  onCancel: () => void;
}

/** A modal that picks one day up to today. Open while it is mounted. */
export function TradeDateCalendar({ onSelect, onCancel }: TradeDateCalendarProps) {
  const [today] = useState(serverToday);
  const [choice, setChoice] = useState({ month: startOfMonth(today), day: today.getDate() });
  const { month } = choice;
  const chosen = chosenDay(choice, today);
  return (
    <CalendarBox
      today={today}
      month={month}
      marked={chosen}
      allowsYear={(other) => other.getFullYear() <= today.getFullYear()}
      allowsDay={(day) => day <= today}
      onYear={(other) => setChoice(carryToYear(choice, other, today))}
      onMonth={(other) => setChoice(carryToMonth(choice, other, today))}
      onDay={(day) => setChoice({ month, day: day.getDate() })}
      onDone={chosen && (() => onSelect(dateText(chosen)))}
      onCancel={onCancel}
    >
      <DateField date={`${choice.day} ${MONTH_NAMES[month.getMonth()]} ${month.getFullYear()}`} />
    </CalendarBox>
  );
}
