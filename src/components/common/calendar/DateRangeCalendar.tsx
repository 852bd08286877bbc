import { startOfMonth } from 'date-fns/startOfMonth';
import { subDays } from 'date-fns/subDays';
import { useState } from 'react';
import { Picture } from '@/components/common/icons';
import { serverToday } from '@/services/serverToday';
import { dateText, readDateText } from '@/utils/dateText';
import { CalendarBox } from './CalendarBox';
import { DateField } from './DateField';
import { CALENDAR_YEARS, FINANCIAL_YEARS, yearOf } from './monthPage';
import { canPick, editEnd, openRange, pickDay, type RangeEnd, showMonth, showYear } from './rangeChoice';

/** Every date is a text such as "05 Mar 2024". */
interface DateRangeCalendarProps {
  /** The range to start from, when both are given. */
  from?: string;
  to?: string;
  /** The earliest day that may be picked. */
  maxDateRange?: string;
  /** Years run from April to March, and choosing one clears the range. */
  financialYears?: boolean;
  /** Until a start is chosen, the end can be at most this many days ago. */
  defaultDays?: number;
  onSelect: (from: string, to: string) => void;
  onCancel: () => void;
}

/** A modal that picks a range of days up to today. Open while it is mounted. */
export function DateRangeCalendar(props: DateRangeCalendarProps) {
  const { from, to, financialYears = false, defaultDays, onSelect, onCancel } = props;
  const [today] = useState(serverToday);
  const [choice, setChoice] = useState(() => openRange(readDateText(from), readDateText(to), today));
  const { start, end } = choice;
  const years = financialYears ? FINANCIAL_YEARS : CALENDAR_YEARS;
  const earliest = readDateText(props.maxDateRange);
  const limits = { today, earliest, assumedStart: defaultDays ? subDays(today, defaultDays) : undefined };

  const field = (which: RangeEnd, label: string) => (
    <DateField
      label={label}
      date={choice[which] && dateText(choice[which])}
      underlined={choice.editing === which}
      onPress={() => setChoice(editEnd(choice, which))}
    />
  );
  return (
    <CalendarBox
      today={today}
      years={years}
      month={choice.month}
      marked={choice.marked}
      allowsYear={(month) =>
        yearOf(month, years) <= today.getFullYear() &&
        yearOf(month, years) >= yearOf(earliest ?? month, years)
      }
      allowsMonth={(month) => month >= startOfMonth(earliest ?? month)}
      allowsDay={(day) => canPick(choice, day, limits)}
      onYear={(month) => setChoice(showYear(choice, month, financialYears))}
      onMonth={(month) => setChoice(showMonth(choice, month))}
      onDay={(day) => setChoice(pickDay(choice, day))}
      onDone={start && end && start <= end ? () => onSelect(dateText(start), dateText(end)) : undefined}
      onCancel={onCancel}
    >
      {field('start', 'Start Date')}
      <Picture name="Forward_Arrow" size={20} />
      {field('end', 'End Date')}
    </CalendarBox>
  );
}
