import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface DateFieldProps {
  label?: string;
  /** Such as "05 Mar 2024". */
  date?: string;
  underlined?: boolean;
  onPress?: () => void;
}

/** A date at the head of a calendar. */
export function DateField({ label, date, underlined = true, onPress }: DateFieldProps) {
  const styles = useStyles(sheet);
  const [day, month, year] = date?.split(' ') ?? [];
  const Box = onPress ? Touchable : View;
  return (
    <Box
      accessible
      accessibilityLabel={[label, date].filter(Boolean).join(' ')}
      style={[styles.field, underlined && styles.underlined]}
      {...(onPress && { onPress, accessibilityState: { selected: underlined } })}
    >
      {label && <Text style={date ? styles.caption : styles.label}>{label}</Text>}
      {date && (
        <View style={styles.date}>
          <Text style={styles.day}>{day}</Text>
          <View>
            <Text style={styles.beside}>{month}</Text>
            <Text style={styles.beside}>{year}</Text>
          </View>
        </View>
      )}
    </Box>
  );
}

const sheet = themedStyles((c) => ({
  field: {
    width: 120,
    height: 68,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  underlined: { borderColor: c.TAB_INDICATOR },
  label: { ...TYPE.body, color: c.SUB_TEXT },
  caption: { ...TYPE.caption, color: c.SUB_TEXT },
  date: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  day: { ...TYPE.display, color: c.POPUP_TEXT },
  beside: { ...TYPE.captionStrong, color: c.POPUP_TEXT },
}));
