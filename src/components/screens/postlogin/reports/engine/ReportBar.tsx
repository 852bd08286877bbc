import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { DateRangeCalendar } from '@/components/common/calendar/DateRangeCalendar';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';
import type { OpenReport } from './useReport';

/** The bar above a report, with its period and its buttons. */
export function ReportBar({ children, buttons }: { children?: ReactNode; buttons?: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <View style={styles.period}>{children}</View>
      {buttons}
    </View>
  );
}

export function AsOnDate({ date }: { date: string | undefined }) {
  return <Text style={useStyles(sheet).asOn}>Report as on {date}</Text>;
}

export function RangeButton({
  open,
}: {
  open: Pick<OpenReport, 'report' | 'entry' | 'period' | 'choosePeriod'>;
}) {
  const styles = useStyles(sheet);
  const [choosing, setChoosing] = useState(false);
  const { fromDate, toDate } = open.period;
  const { calendar } = open.report;
  return (
    <>
      <Touchable style={styles.choice} onPress={() => setChoosing(true)}>
        <Icon name="Calendar" size={16} color={styles.chosen.color} />
        <FittedText style={styles.chosen}>{fromDate ? `${fromDate} - ${toDate}` : 'Custom Date'}</FittedText>
      </Touchable>
      {choosing && (
        <DateRangeCalendar
          from={fromDate}
          to={toDate}
          financialYears={
            calendar ? calendar === 'financialYears' : open.entry?.dateFilter.isFYCalendar === 'true'
          }
          onSelect={(from, to) => {
            setChoosing(false);
            open.choosePeriod({ fromDate: from, toDate: to });
          }}
          onCancel={() => setChoosing(false)}
        />
      )}
    </>
  );
}

export function PeriodButton({
  name,
  expanded,
  onPress,
}: {
  name: string;
  expanded: boolean;
  onPress: () => void;
}) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={name || 'Period'}
      accessibilityState={{ expanded }}
      style={styles.choice}
      onPress={onPress}
    >
      <Text style={styles.chosen}>{name}</Text>
      <Icon name={expanded ? 'UpArrow' : 'DownArrow'} size={18} color={styles.chosen.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  bar: { flexDirection: 'row', alignItems: 'center', height: 52, paddingLeft: '5%', paddingRight: '2%' },
  period: { flex: 1, alignItems: 'flex-start' },
  choice: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', height: 44, gap: 6 },
  chosen: { flexShrink: 1, ...TYPE.smallStrong, color: c.INDICATOR },
  asOn: { ...TYPE.small, color: c.FA_SUBTXT },
}));
