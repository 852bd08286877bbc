import { useEffect, useMemo, useRef } from 'react';
import { Animated, PanResponder, type PanResponderCallbacks } from 'react-native';
import { backMustWait } from '@/services/api/writeLocks';
import { heightPer } from '@/utils/sizes';
import type { ClosingRule } from './closingRules';

interface DraggedSheet {
  visible: boolean;
  dismissable: boolean;
  onDismiss: () => void;
  closingRule: ClosingRule;
}

/** How far a finger goes down before it drags; until then it may still be a press. */
const DRAG_STARTS_AT = 8;

/** Lets a finger or a mouse pull a sheet down; the sheet is drawn `offset` points below its place. */
export function useSheetDrag(sheet: DraggedSheet) {
  const { visible } = sheet;
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef(sheet);
  latest.current = sheet;
  useEffect(() => {
    if (visible) offset.setValue(0);
  }, [visible, offset]);

  return useMemo(() => {
    const dragged = (moveY: number, distance: number, released: boolean) => {
      const { closingRule, onDismiss } = latest.current;
      if (!backMustWait() && closingRule({ position: moveY / heightPer(100), distance, released }))
        onDismiss();
      else if (released)
        Animated.timing(offset, { toValue: 0, duration: 250, useNativeDriver: false }).start();
    };
    const handlers = (start: PanResponderCallbacks) =>
      PanResponder.create({
        ...start,
        onPanResponderTerminationRequest: () => false,
        onPanResponderMove: (_, { moveY, dy }) => {
          offset.setValue(Math.max(0, dy));
          dragged(moveY, dy, false);
        },
        onPanResponderRelease: (_, { moveY, dy }) => dragged(moveY, dy, true),
        onPanResponderTerminate: (_, { moveY, dy }) => dragged(moveY, dy, true),
      }).panHandlers;
    return {
      offset,
      /** For the strip on top, which does nothing else. */
      strip: handlers({ onStartShouldSetPanResponder: () => latest.current.dismissable }),
      /** For what can be pressed too. */
      body: handlers({
        onMoveShouldSetPanResponder: (_, { dx, dy }) =>
          latest.current.dismissable && dy > DRAG_STARTS_AT && dy > Math.abs(dx),
      }),
    };
  }, [offset]);
}
