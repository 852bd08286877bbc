import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';

interface SegmentToggleProps<Key extends string> {
  /** For screen readers: what is chosen, such as "Exchange". */
  label: string;
  options: readonly { key: Key; label: ReactNode; disabled?: boolean }[];
  chosen: Key | undefined;
  /** The look of the chosen option. */
  fill?: keyof typeof FILLS;
  /** Only for another option than the chosen one. */
  onChoose: (key: Key) => void;
  /** The chosen option was pressed. */
  onChooseAgain?: (key: Key) => void;
  /** As wide as its container, instead of as its labels. */
  wide?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Colours of the ground and the label. */
const FILLS = {
  accent: ['INDICATOR', 'TOGGLE_TXT'],
  red: ['RED_TEXT', 'TOGGLE_TXT'],
  pale: ['FINANCIALS_HEAD_BG', 'FA_HEADTXT'],
  strong: ['TAB_ACTIVE', 'TOGGLE_TXT'],
} as const;

/** A segmented control: NSE or BSE, futures or options. */
export function SegmentToggle<Key extends string>(props: SegmentToggleProps<Key>) {
  const { options, chosen, fill = 'accent', onChoose, onChooseAgain, wide, style } = props;
  const styles = useStyles(sheet);
  const { colorPalette } = useTheme();
  const [ground, text] = FILLS[fill];
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={props.label}
      style={[styles.toggle, !wide && styles.narrow, style]}
    >
      {options.map(({ key, label, disabled }) => (
        <Touchable
          key={key}
          accessibilityRole="radio"
          accessibilityState={{ checked: key === chosen }}
          disabled={disabled}
          hitSlop={{ top: 6, bottom: 6 }}
          style={[
            styles.option,
            wide && styles.shared,
            key === chosen && { backgroundColor: colorPalette[ground] },
          ]}
          onPress={() => (key === chosen ? onChooseAgain : onChoose)?.(key)}
        >
          <FittedText
            style={[
              styles.label,
              disabled && styles.disabled,
              key === chosen && { color: colorPalette[text] },
            ]}
          >
            {label}
          </FittedText>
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
  option: { flexShrink: 1, paddingVertical: 6, paddingHorizontal: 12, borderRadius: 7 },
  shared: { flex: 1, paddingHorizontal: 4 },
  label: { ...TYPE.smallStrong, textAlign: 'center', color: c.TOGGLE_OFF_TXT },
  disabled: { color: c.DISABLED_TXT },
}));
