import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { Animated, KeyboardAvoidingView, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Modal } from '@/components/common/base/Modal';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { heightPer } from '@/utils/sizes';
import type { ClosingRule } from './closingRules';

export interface SheetFrameProps {
  visible: boolean;
  /** A tap outside, the back key or a drag that the rule accepts. */
  onDismiss: () => void;
  /** False keeps the sheet until its own buttons close it. */
  dismissable?: boolean;
  /** What a drag must do to close the sheet; without a rule the sheet can't be dragged and has no handle. */
  closingRule?: ClosingRule;
  /** Drawn over the sheet and all around it. */
  overlay?: ReactNode;
  children: ReactNode;
}

/** The one frame of everything that slides up over a screen: as high as its content, at most 85 % of the window. */
export function SheetFrame({
  visible,
  onDismiss,
  dismissable = true,
  closingRule,
  overlay,
  children,
}: SheetFrameProps) {
  const { theme } = useTheme();
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef({ onDismiss, dismissable, closingRule });
  latest.current = { onDismiss, dismissable, closingRule };
  // The sheet stays as it was while it fades out.
  const shown = useRef({ children, dismissable });
  if (visible) shown.current = { children, dismissable };

  useEffect(() => {
    if (visible) offset.setValue(0);
  }, [visible, offset]);

  const drag = useMemo(() => {
    const end = () => Animated.timing(offset, { toValue: 0, duration: 250, useNativeDriver: false }).start();
    const closes = (moveY: number, distance: number, released: boolean) =>
      latest.current.closingRule?.({ position: moveY / heightPer(100), distance, released }) ?? false;
    return PanResponder.create({
      onStartShouldSetPanResponder: () => latest.current.dismissable,
      onPanResponderMove: (_, { moveY, dy }) => {
        offset.setValue(Math.max(0, dy));
        if (closes(moveY, dy, false)) latest.current.onDismiss();
      },
      onPanResponderRelease: (_, { moveY, dy }) => {
        if (closes(moveY, dy, true)) latest.current.onDismiss();
        else end();
      },
      onPanResponderTerminate: end,
    });
  }, [offset]);

  const dismiss = () => {
    if (dismissable) onDismiss();
  };
  return (
    <Modal visible={visible} transparent animationType="fade" onBack={dismiss}>
      <Pressable
        accessibilityLabel="Close sheet"
        style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: theme === 'light' ? 0.3 : 0.7 }]}
        onPress={dismiss}
      />
      <KeyboardAvoidingView behavior="padding" style={styles.room}>
        <Animated.View
          accessibilityViewIsModal
          style={[
            styles.sheet,
            {
              maxHeight: heightPer(85),
              paddingBottom: Math.max(bottom, 16),
              transform: [{ translateY: offset }],
            },
          ]}
        >
          {closingRule && (
            <View style={styles.strip} {...drag.panHandlers}>
              <View style={[styles.handle, !shown.current.dismissable && styles.hidden]} />
            </View>
          )}
          {shown.current.children}
        </Animated.View>
      </KeyboardAvoidingView>
      {overlay}
    </Modal>
  );
}

const sheet = themedStyles((c) => ({
  // The browser puts the focus here when a sheet opens by itself; the ring would frame the whole window.
  backdrop: { backgroundColor: '#000000', outlineStyle: 'none' } as object,
  room: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sheet: {
    width: '100%',
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: c.POPUP_BG_COLOR,
    overflow: 'hidden',
  },
  strip: {
    alignItems: 'center',
    paddingTop: 10,
    paddingBottom: 14,
    touchAction: 'none',
    userSelect: 'none',
  } as object,
  handle: { width: '20%', height: 4, borderRadius: 2, opacity: 0.2, backgroundColor: c.DRAG_FONT },
  hidden: { opacity: 0 },
}));
