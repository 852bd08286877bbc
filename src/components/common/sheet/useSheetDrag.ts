import { useLayoutEffect, useMemo, useRef } from 'react';
import { Animated, Easing, PanResponder } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { useLatest } from '@/components/common/base/useLatest';
import { ignoresBack } from '@/services/api/writeLocks';
import { heightPer } from '@/utils/sizes';
import type { ClosingRule } from './closingRules';

interface DraggedSheet {
  visible: boolean;
  dismissable: boolean;
  /** It slides in. */
  slides: boolean | undefined;
  onDismiss: () => void;
  closingRule: ClosingRule;
}

/** Points that a finger must move down before it counts as a drag and not as a tap. */
const DRAG_STARTS_AT = 8;

/** Lets a sheet be dragged down by any view that gets the `handlers`. `offset` is how far it has been moved. */
export function useSheetDrag(sheet: DraggedSheet) {
  const { visible, slides } = sheet;
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useLatest(sheet);
  const still = useReducedMotion();
  useLayoutEffect(() => {
    if (!visible) return;
    offset.setValue(slides && !still ? heightPer(100) : 0);
    const easing = Easing.out(Easing.cubic);
    if (slides)
      Animated.timing(offset, { toValue: 0, duration: 300, easing, useNativeDriver: false }).start();
  }, [visible, slides, still, offset]);

  return useMemo(() => {
    const dragged = (moveY: number, distance: number, released: boolean) => {
      const { closingRule, onDismiss } = latest.current;
      const position = moveY / heightPer(100);
      if (distance > DRAG_STARTS_AT && !ignoresBack() && closingRule({ position, distance, released }))
        onDismiss();
      else if (released)
        Animated.timing(offset, { toValue: 0, duration: still ? 0 : 250, useNativeDriver: false }).start();
    };
    const { panHandlers } = PanResponder.create({
      // A touch that no view takes goes to the modal, which never gives it back.
      onStartShouldSetPanResponder: () => latest.current.dismissable,
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        latest.current.dismissable && dy > DRAG_STARTS_AT && dy > Math.abs(dx),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { moveY, dy }) => {
        offset.setValue(Math.max(0, dy - DRAG_STARTS_AT));
        dragged(moveY, dy, false);
      },
      onPanResponderRelease: (_, { moveY, dy }) => dragged(moveY, dy, true),
      onPanResponderTerminate: (_, { moveY, dy }) => dragged(moveY, dy, true),
    });
    return { offset, handlers: panHandlers };
  }, [offset, still]);
}
