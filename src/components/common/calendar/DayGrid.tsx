import { isSameDay } from 'date-fns/isSameDay';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dateText } from '@/utils/dateText';
import { TYPE } from '@/utils/fonts';
import { weeksOf } from './monthPage';

const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
const ROW_HEIGHT = 42;

export interface DayGridProps {
  /** First day of the month in view. */
  month: Date;
  marked: Date | undefined;
  allowsDay: (day: Date) => boolean;
  onDay: (day: Date) => void;
}

export function DayGrid({ month, marked, allowsDay, onDay }: DayGridProps) {
  const styles = useStyles(sheet);
  const cell = (day: Date) => {
    const inMonth = day.getMonth() === month.getMonth();
    const allowed = inMonth && allowsDay(day);
    const isMarked = inMonth && !!marked && isSameDay(day, marked);
    return (
      <Touchable
        key={day.getTime()}
        accessibilityLabel={dateText(day)}
        accessibilityState={{ selected: isMarked }}
        disabled={!allowed}
        style={styles.cell}
        onPress={() => onDay(day)}
      >
        <View style={[styles.circle, isMarked && styles.marked]}>
          <Text style={[styles.day, !allowed && styles.off, isMarked && styles.markedDay]}>
            {day.getDate()}
          </Text>
        </View>
      </Touchable>
    );
  };
  return (
    <View style={styles.grid}>
      <View aria-hidden style={styles.week}>
        {WEEKDAYS.map((name) => (
          <View key={name} style={styles.cell}>
            <Text style={styles.weekday}>{name[0]}</Text>
          </View>
        ))}
      </View>
      {weeksOf(month).map((week) => (
        <View key={week[0]?.getTime()} style={styles.week}>
          {week.map(cell)}
        </View>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  // Always as high as six weeks, so that the buttons below don't move.
  grid: { height: 7 * ROW_HEIGHT, marginHorizontal: 8 },
  week: { flexDirection: 'row', height: ROW_HEIGHT },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  circle: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  marked: { backgroundColor: c.LOGIN_BTN_BLUE },
  weekday: { ...TYPE.captionStrong, color: c.SUB_TEXT },
  day: { ...TYPE.item, color: c.POPUP_TEXT },
  off: { color: c.DISABLED_DATE },
  markedDay: { color: c.BUTTON_TEXT_COLOR },
}));
