import { useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

interface TouchableProps extends Omit<PressableProps, 'style' | 'onPress'> {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Opacity while pressed. */
  activeOpacity?: number;
}

/** How far a pointer may travel and still press. A mouse drag ends in a click: without this, swiping a row opens it. */
const PRESS_TRAVEL = 10;

export function Touchable({
  onPress,
  onPressIn,
  style,
  activeOpacity = 0.8,
  disabled,
  accessibilityState: state = {},
  ...props
}: TouchableProps) {
  const start = useRef({ x: 0, y: 0 });

  const begin = (event: GestureResponderEvent) => {
    start.current = { x: event.nativeEvent.pageX, y: event.nativeEvent.pageY };
    onPressIn?.(event);
  };
  const press = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    // A press by keyboard or screen reader has no place on the page.
    const travelled = pageX ? Math.hypot(pageX - start.current.x, pageY - start.current.y) : 0;
    if (travelled <= PRESS_TRAVEL) onPress?.();
  };

  return (
    <Pressable
      accessibilityRole="button"
      // Browsers know these states by their aria names alone.
      aria-checked={state.checked}
      aria-expanded={state.expanded}
      aria-selected={state.selected}
      {...props}
      disabled={disabled}
      onPressIn={begin}
      onPress={onPress && press}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
