import type { StyleProp, ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/common/icons';
import { DecisiveTouchable } from '@/components/common/screen/DecisiveTouchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { Text } from './Text';
import { Touchable } from './Touchable';

interface ButtonProps {
  label: string;
  icon?: IconName;
  onPress: () => void;
  disabled?: boolean;
  /** For the secondary of two buttons. */
  outlined?: boolean;
  /** See `DecisiveTouchable`. */
  decisive?: boolean;
  /** Green or red in place of blue. */
  tone?: 'buy' | 'sell';
  style?: StyleProp<ViewStyle>;
}

/** The app's blue button, as wide as its container unless told otherwise. */
export function Button({ label, icon, onPress, disabled, outlined, decisive, tone, style }: ButtonProps) {
  const styles = useStyles(sheet);
  const ownLabel = outlined ? (`${tone ?? 'outlined'}Label` as const) : tone ? 'tonedLabel' : 'label';
  const { color } = styles[ownLabel];
  const Pressed = decisive ? DecisiveTouchable : Touchable;
  return (
    <Pressed
      accessibilityLabel={label}
      disabled={disabled}
      style={[
        styles.button,
        styles[tone ?? 'filled'],
        outlined && [styles.outlined, { borderColor: color }],
        disabled && styles.disabled,
        style,
      ]}
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={22} color={color} />}
      <Text numberOfLines={1} style={[styles.label, { color }]}>
        {label}
      </Text>
    </Pressed>
  );
}

const sheet = themedStyles((c) => ({
  button: {
    flexDirection: 'row',
    minHeight: 50,
    gap: 10,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 22,
    borderWidth: 1,
    borderColor: c.LOGIN_BTN_BLUE,
    borderRadius: 15,
  },
  filled: { backgroundColor: c.LOGIN_BTN_BLUE },
  buy: { borderColor: c.BUY_GREEN, backgroundColor: c.BUY_GREEN },
  sell: { borderColor: c.BUY_RED, backgroundColor: c.BUY_RED },
  outlined: { backgroundColor: 'transparent' },
  disabled: { opacity: 0.5 },
  label: { ...TYPE.bodyStrong, color: '#FFFFFF' },
  tonedLabel: { color: c.TOGGLE_TXT },
  outlinedLabel: { color: c.INDICATOR },
  buyLabel: { color: c.GREEN },
  sellLabel: { color: c.RED_TEXT },
}));
