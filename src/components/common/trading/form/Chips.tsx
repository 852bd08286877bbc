import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useCentred } from '@/components/common/motion/useCentred';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface ChipsProps<Key> {
  label: string;
  options: readonly { key: Key; label: string }[];
  chosen: Key;
  /** Only for another option than the chosen one. */
  onChoose: (key: Key) => void;
  /** Shows the choice, which can't be changed. */
  locked?: boolean;
}

/** One of a few choices of an order, under its label. */
export function Chips<Key>({ label, options, chosen, onChoose, locked }: ChipsProps<Key>) {
  const styles = useStyles(sheet);
  const centred = useCentred(chosen, (key) => key !== chosen && onChoose(key));
  return (
    <View style={styles.block}>
      <Text style={styles.label}>{label}</Text>
      <ScrollView {...centred.row}>
        <View role="radiogroup" aria-label={label} style={[styles.row, locked && styles.dimmed]}>
          {options.map((option) => (
            <Touchable
              key={option.label}
              accessibilityRole="radio"
              accessibilityState={{ checked: option.key === chosen }}
              disabled={locked}
              style={[styles.chip, option.key === chosen && styles.chosen]}
              {...centred.choice(option.key)}
            >
              <Text style={[styles.text, option.key === chosen && styles.chosenText]}>{option.label}</Text>
            </Touchable>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  block: { gap: 4 },
  label: { ...TYPE.smallStrong, lineHeight: 28, color: c.POPUP_TEXT },
  row: { flexDirection: 'row', gap: 12 },
  chip: {
    minWidth: 68,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.PRODTYP_BORDER,
  },
  chosen: { borderColor: c.INDICATOR, backgroundColor: c.AVAILABLE_TXT_BG },
  text: { ...TYPE.smallStrong, color: c.GREY63 },
  chosenText: { color: c.DEVICEAUTH_CLOSE },
  dimmed: { opacity: 0.5 },
}));
