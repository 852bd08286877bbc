import { Animated, Easing, View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { useEased } from '@/components/common/motion/useEased';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';

interface SwitchAnimationProps {
  label: string;
  switchValue: boolean;
  /** Called with the other value. The knob moves when the `value` changes. */
  changeValue: (value: boolean) => void;
  disable?: boolean;
  /** The knob is grey while off. */
  switchColor?: boolean;
}

export function SwitchAnimation({
  label,
  switchValue,
  changeValue,
  disable,
  switchColor,
}: SwitchAnimationProps) {
  const styles = useStyles(sheet);
  const on = useEased(switchValue ? 1 : 0, 300, { easing: Easing.linear });

  const backgroundColor = switchColor
    ? on.interpolate({
        inputRange: [0, 1],
        outputRange: [styles.off.backgroundColor, styles.on.backgroundColor],
      })
    : styles.on.backgroundColor;
  return (
    <Touchable
      accessibilityRole="switch"
      accessibilityLabel={label}
      accessibilityState={{ checked: switchValue, disabled: disable }}
      disabled={disable}
      style={styles.touchArea}
      onPress={() => changeValue(!switchValue)}
    >
      <View style={styles.track}>
        <Animated.View
          style={[
            styles.knob,
            { backgroundColor, left: on.interpolate({ inputRange: [0, 1], outputRange: [0, 30] }) },
          ]}
        />
      </View>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  touchArea: { height: 44, justifyContent: 'center' },
  track: {
    width: 50,
    height: 18,
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: c.SWITCH_BG_COLOR,
  },
  knob: { position: 'absolute', width: 20, height: 20, borderRadius: 10 },
  off: { backgroundColor: c.SEARCH_PLACEHOLDER_COLOR },
  on: { backgroundColor: c.LOGIN_BTN_BLUE },
}));
