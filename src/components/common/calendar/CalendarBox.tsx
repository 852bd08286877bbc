import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { widthPer } from '@/utils/sizes';
import { DayGrid, type DayGridProps } from './DayGrid';
import { CALENDAR_YEARS, monthStrip, type YearKind, yearStrip } from './monthPage';
import { Strip } from './Strip';

interface CalendarBoxProps extends DayGridProps {
  today: Date;
  years?: YearKind;
  /** The date or dates chosen so far. */
  children: ReactNode;
  /** Gets the first day of the month that would be shown. */
  allowsYear: (month: Date) => boolean;
  allowsMonth?: (month: Date) => boolean;
  onYear: (month: Date) => void;
  onMonth: (month: Date) => void;
  /** Undefined until the choice is complete. */
  onDone: (() => void) | undefined;
  onCancel: () => void;
}

/** The common layout of all calendars. */
export function CalendarBox(props: CalendarBoxProps) {
  const { today, years = CALENDAR_YEARS, month, children, onDone, onCancel } = props;
  const styles = useStyles(sheet);
  useOnBlur(onCancel);
  const width = widthPer(100) - 30;
  const strip = { across: years.across, entryWidth: width / years.across, centredFor: month };

  return (
    <Modal label="Calendar" visible transparent animationType="fade" onBack={onCancel}>
      <View style={styles.room}>
        <View accessibilityViewIsModal onAccessibilityEscape={onCancel} style={[styles.box, { width }]}>
          <ScrollView bounces={false}>
            <View style={styles.head}>{children}</View>
            <Strip
              {...strip}
              entries={yearStrip(month, today, years)}
              allows={props.allowsYear}
              onPick={props.onYear}
            />
            <Strip
              {...strip}
              entries={monthStrip(month, years)}
              allows={props.allowsMonth}
              onPick={props.onMonth}
            />
            <DayGrid month={month} marked={props.marked} allowsDay={props.allowsDay} onDay={props.onDay} />
          </ScrollView>
          <Button
            label="Done"
            disabled={!onDone}
            style={[styles.done, !onDone && styles.off]}
            onPress={() => onDone?.()}
          />
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close calendar"
          style={[StyleSheet.absoluteFill, styles.backdrop]}
          onPress={onCancel}
        />
      </View>
    </Modal>
  );
}

const sheet = themedStyles((c) => ({
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { backgroundColor: c.BLACK, opacity: 0.5 },
  box: {
    zIndex: 1,
    maxHeight: '92%',
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: c.POPUP_BG_COLOR,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', paddingVertical: 12 },
  off: { backgroundColor: c.GREY, borderColor: c.GREY },
  done: { marginHorizontal: 16, marginTop: 4, marginBottom: 16 },
}));
