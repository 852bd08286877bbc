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

/** How far a mouse may travel and still press. Its drags end in a click: without this, swiping a row opens it. */
const PRESS_TRAVEL = 10;

export function Touchable({
  onPress,
  style,
  activeOpacity = 0.8,
  disabled,
  accessibilityState: state = {},
  ...props
}: TouchableProps) {
  const mouseDown = useRef<{ pageX: number; pageY: number } | undefined>(undefined);
  const mouseEvents = {
    onMouseDown: ({ pageX, pageY }: { pageX: number; pageY: number }) => {
      mouseDown.current = { pageX, pageY };
    },
  };
  const press = ({ nativeEvent }: GestureResponderEvent) => {
    const start = mouseDown.current;
    mouseDown.current = undefined;
    // A press by keyboard or screen reader has no place on the page; on a tab or a radio, not even the event.
    const { pageX, pageY } = nativeEvent ?? {};
    const dragged = start && pageX && Math.hypot(pageX - start.pageX, pageY - start.pageY) > PRESS_TRAVEL;
    if (!dragged) onPress?.();
  };

  return (
    <Pressable
      accessibilityRole="button"
      // Browsers know these states by their aria names alone.
      aria-checked={state.checked}
      aria-expanded={state.expanded}
      aria-selected={state.selected}
      {...mouseEvents}
      {...props}
      disabled={disabled}
      onPress={onPress && press}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
