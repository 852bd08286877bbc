import { useEffect, useMemo, useRef } from 'react';
import { Animated, PanResponder } from 'react-native';
import { isBackBlocked } from '@/services/api/writeLocks';
import { heightPer } from '@/utils/sizes';
import type { ClosingRule } from './closingRules';

interface DraggedSheet {
  visible: boolean;
  dismissable: boolean;
  onDismiss: () => void;
  closingRule: ClosingRule;
}

/** How far a finger goes down before it drags; until then it may still be a tap. */
const DRAG_STARTS_AT = 8;

/** Lets a finger or a mouse pull a sheet down by what gets the handlers; it is drawn `offset` points below its place. */
export function useSheetDrag(sheet: DraggedSheet) {
  const { visible } = sheet;
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useLatest(sheet);
  useEffect(() => {
    if (visible) offset.setValue(0);
  }, [visible, offset]);

  return useMemo(() => {
    const dragged = (moveY: number, distance: number, released: boolean) => {
      const { closingRule, onDismiss } = latest.current;
      const position = moveY / heightPer(100);
      if (distance > DRAG_STARTS_AT && !isBackBlocked() && closingRule({ position, distance, released }))
        onDismiss();
      else if (released)
        Animated.timing(offset, { toValue: 0, duration: 250, useNativeDriver: false }).start();
    };
    const { panHandlers } = PanResponder.create({
      // What nothing in the sheet takes, the phone's window would, and it never gives a touch back.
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
  }, [offset]);
}
