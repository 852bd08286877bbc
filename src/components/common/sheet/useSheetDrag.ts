import { useEffect, useMemo, useRef } from 'react';
import { Animated, PanResponder } from 'react-native';
import { useLatest } from '@/components/common/base/useLatest';
import { ignoresBack } from '@/services/api/writeLocks';
import { heightPer } from '@/utils/sizes';
import type { ClosingRule } from './closingRules';

interface DraggedSheet {
  visible: boolean;
  dismissable: boolean;
  onDismiss: () => void;
  closingRule: ClosingRule;
}

/** Points that a finger must move down before it counts as a drag and not as a tap. */
const DRAG_STARTS_AT = 8;

/** Lets a sheet be dragged down by any view that gets the `handlers`. `offset` is how far it has been moved. */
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
      if (distance > DRAG_STARTS_AT && !ignoresBack() && closingRule({ position, distance, released }))
        onDismiss();
      else if (released)
        Animated.timing(offset, { toValue: 0, duration: 250, useNativeDriver: false }).start();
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
  }, [offset]);
}
