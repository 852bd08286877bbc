import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { DateList } from '@/constants/dateList';
import { TYPE } from '@/utils/fonts';

/** A sheet's content: the days of a month, with the one on which a SIP falls marked. */
export function SipDateGrid({ selectedDate }: { selectedDate: string | number }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        Select SIP Date
      </Text>
      <View role="list" style={styles.grid}>
        {DateList.map(({ number, suffix }) => {
          const chosen = number === Number(selectedDate);
          return (
            <View
              key={number}
              role="listitem"
              aria-current={chosen}
              style={[styles.cell, chosen && styles.marked]}
            >
              <Text style={[styles.number, chosen && styles.markedText]}>
                {number}
                <Text style={styles.suffix}>{suffix}</Text>
              </Text>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { gap: 12, paddingHorizontal: 20 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  marked: { backgroundColor: c.INDICATOR },
  number: { ...TYPE.figure, color: c.POPUP_TEXT },
  markedText: { color: c.TOGGLE_TXT },
  suffix: TYPE.caption,
}));
