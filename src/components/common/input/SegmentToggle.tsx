import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface SegmentToggleProps<Key extends string> {
  /** For screen readers: what is chosen, such as "Exchange". */
  label: string;
  /** A `red` one, such as a sale, is filled in that colour while it is chosen. */
  options: readonly { key: Key; label: string; disabled?: boolean; red?: boolean }[];
  chosen: Key | undefined;
  /** Only for another option than the chosen one. */
  onChoose: (key: Key) => void;
  /** The chosen option was pressed. */
  onChooseAgain?: (key: Key) => void;
  /** As wide as its container, instead of as its labels. */
  wide?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A segmented control: NSE or BSE, futures or options. */
export function SegmentToggle<Key extends string>(props: SegmentToggleProps<Key>) {
  const { options, chosen, onChoose, onChooseAgain, wide, style } = props;
  const styles = useStyles(sheet);
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={props.label}
      style={[styles.toggle, !wide && styles.narrow, style]}
    >
      {options.map(({ key, label, disabled, red }) => (
        <Touchable
          key={key}
          accessibilityRole="radio"
          accessibilityState={{ checked: key === chosen }}
          disabled={disabled}
          hitSlop={{ top: 6, bottom: 6 }}
          style={[styles.option, wide && styles.shared, key === chosen && (red ? styles.red : styles.chosen)]}
          onPress={() => (key === chosen ? onChooseAgain : onChoose)?.(key)}
        >
          <Text
            numberOfLines={1}
            style={[styles.label, disabled && styles.disabled, key === chosen && styles.chosenLabel]}
          >
            {label}
          </Text>
        </Touchable>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  toggle: {
    flexDirection: 'row',
    padding: 2,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: c.TOGGLE_BORDER,
  },
  narrow: { alignSelf: 'flex-start' },
  option: { paddingVertical: 6, paddingHorizontal: 12, borderRadius: 7 },
  shared: { flex: 1, paddingHorizontal: 4 },
  chosen: { backgroundColor: c.INDICATOR },
  red: { backgroundColor: c.RED_TEXT },
  label: { ...TYPE.smallStrong, textAlign: 'center', color: c.TOGGLE_OFF_TXT },
  disabled: { color: c.DISABLED_TXT },
  chosenLabel: { color: c.TOGGLE_TXT },
}));
