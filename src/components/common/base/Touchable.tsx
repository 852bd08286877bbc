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

/** In the window, not on the page: the page may scroll under a mouse that rests. */
interface Place {
  clientX: number;
  clientY: number;
}

/** How far a mouse may travel and still press. Its drags end in a click: without this, swiping a row opens it. */
const PRESS_TRAVEL = 10;

export function Touchable({
  onPress,
  onLongPress,
  style,
  activeOpacity = 0.8,
  disabled,
  accessibilityState: state = {},
  ...props
}: TouchableProps) {
  const mouseDown = useRef<Place | undefined>(undefined);
  const mouseEvents = {
    onMouseDown: ({ clientX, clientY }: Place) => {
      mouseDown.current = { clientX, clientY };
    },
  };
  const press = ({ nativeEvent }: GestureResponderEvent) => {
    const start = mouseDown.current;
    mouseDown.current = undefined;
    // A press by keyboard or screen reader has no place in the window; on a tab or a radio, not even the event.
    const { clientX = 0, clientY = 0 } = (nativeEvent ?? {}) as Partial<Place>;
    const dragged =
      start && clientX && Math.hypot(clientX - start.clientX, clientY - start.clientY) > PRESS_TRAVEL;
    if (!dragged) onPress?.();
  };

  // A browser makes a click of the finger that lifts, on whatever the long press has brought under it.
  const wasLong = useRef(false);
  const longPressEvents = onLongPress && {
    // A browser overlooks what moves during this delay: on a busy phone a swipe would end as a long press.
    delayPressIn: 0,
    delayLongPress: 500,
    onLongPress: (event: GestureResponderEvent) => {
      wasLong.current = true;
      onLongPress(event);
    },
    onTouchStart: () => {
      wasLong.current = false;
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      if (wasLong.current && event.cancelable) event.preventDefault();
    },
  };

  const isButton = (props.role ?? props.accessibilityRole ?? 'button') === 'button';
  return (
    <Pressable
      accessibilityRole="button"
      // Browsers know these states by their aria names alone, and a button can't be selected there.
      aria-checked={state.checked}
      aria-expanded={state.expanded}
      {...(isButton ? { 'aria-pressed': state.selected } : { 'aria-selected': state.selected })}
      accessibilityState={{ selected: state.selected }}
      {...mouseEvents}
      {...longPressEvents}
      {...props}
      disabled={disabled}
      onPress={onPress && press}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
