import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { hearTouches, isByTouch } from '@/platform/presses';
import { useGuardedPress } from './tapGuard';

interface TouchableProps extends Omit<PressableProps, 'style' | 'onPress'> {
  onPress?: () => void;
  /** Runs when the finger goes down, or just before a press without one. For a value that may change until `onPress`. */
  onAim?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Opacity while pressed. */
  activeOpacity?: number;
}

/** Browsers ignore movement during the press-in delay, so that a swipe could end as a long press. */
const LONG_PRESS = { delayPressIn: 0, delayLongPress: 500 };

export function Touchable({
  onPress,
  onAim,
  style,
  activeOpacity = 0.8,
  disabled,
  accessibilityState: state = {},
  ...props
}: TouchableProps) {
  // A selectable control may change its label and still be the same: a quick second tap reverses a sort order.
  const notePress = useGuardedPress(state.selected === undefined ? props.accessibilityLabel : undefined);
  const isButton = (props.role ?? props.accessibilityRole ?? 'button') === 'button';
  return (
    <Pressable
      accessibilityRole="button"
      // Browsers know these states by their aria names alone, and a button can't be selected there.
      aria-checked={state.checked}
      aria-expanded={state.expanded}
      {...(isButton ? { 'aria-pressed': state.selected } : { 'aria-selected': state.selected })}
      accessibilityState={{ selected: state.selected }}
      {...(props.onLongPress && LONG_PRESS)}
      {...(onAim && hearTouches(onAim))}
      {...props}
      disabled={disabled}
      onPress={
        onPress &&
        ((event) => {
          notePress();
          if (onAim && !isByTouch(event)) onAim();
          onPress();
        })
      }
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
