import { type ReactElement, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useEased } from '@/components/common/motion/useEased';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { TIMEOUT_VALUES, TOAST_MSG_MODES } from '@/constants/codes';
import { dismissKeyboard } from '@/platform/keyboard';
import { TYPE } from '@/utils/fonts';
import { useAppInSight } from './useAppInSight';
import { useSpoken } from './useSpoken';

export type ToastMode = (typeof TOAST_MSG_MODES)[keyof typeof TOAST_MSG_MODES];

interface Toast {
  text: string;
  /** Shown instead of the text, which is still what screen readers say. */
  content?: ReactElement;
  mode: ToastMode;
}

const SLIDE = 200;

/** The toasts of a screen: one for messages, and above it one with any content, which doesn't replace a message. */
export function useToast() {
  const {
    show: showMessage,
    hide: hideToastMessage,
    drop: dropToast,
    bar,
  } = useSlot(TIMEOUT_VALUES.NORMAL_TOAST_TIME);
  const { show: showCustom, bar: custom } = useSlot(TIMEOUT_VALUES.CUSTOM_TOAST_TIME);
  const actions = useMemo(
    () => ({
      showToastMessage(text: string, mode: ToastMode = TOAST_MSG_MODES.INFORMATION, keepsKeyboard = false) {
        if (!keepsKeyboard) dismissKeyboard();
        showMessage({ text, mode });
      },
      showCustomToast: (text: string, content?: ReactElement) =>
        showCustom({ text, content, mode: TOAST_MSG_MODES.INFORMATION }),
      hideToastMessage,
    }),
    [showMessage, showCustom, hideToastMessage],
  );
  const toasts = useMemo(
    () =>
      (bar || custom) && (
        <View style={styles.slots}>
          {custom}
          {bar}
        </View>
      ),
    [bar, custom],
  );
  return { actions, dropToast, toasts };
}

/** Shows one toast at a time: a new one replaces the old one. */
function useSlot(staysFor: number) {
  const [toast, setToast] = useState<Toast>();
  const [leaving, setLeaving] = useState(false);
  const opening = useRef(new Animated.Value(0)).current;
  const next = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);

  /** Without an animation, for a screen that is being left. */
  const drop = useCallback(() => {
    clearTimeout(next.current);
    opening.setValue(0);
    setToast(undefined);
  }, [opening]);
  const hide = useCallback(() => {
    clearTimeout(next.current);
    setLeaving(true);
    next.current = setTimeout(drop, SLIDE);
  }, [drop]);
  const show = useCallback((shown: Toast) => {
    clearTimeout(next.current);
    setToast(shown);
    setLeaving(false);
  }, []);
  // Its time runs only while the app is in sight, or a client who comes back would miss it.
  const inSight = useAppInSight();
  useEffect(() => {
    if (toast && inSight) next.current = setTimeout(hide, SLIDE + staysFor);
    return () => clearTimeout(next.current);
  }, [toast, inSight, hide, staysFor]);

  // Not by the bar, which a sheet mounts anew.
  useSpoken(toast?.text, 'alert', toast);

  const bar = useMemo(
    () => toast && <ToastBar toast={toast} opening={opening} leaving={leaving} />,
    [toast, opening, leaving],
  );
  return { show, hide, drop, bar };
}

interface ToastBarProps {
  toast: Toast;
  /** How far the bar has slid in, 0 to 1. It outlives the bar. */
  opening: Animated.Value;
  leaving: boolean;
}

function ToastBar({ toast, opening, leaving }: ToastBarProps): ReactNode {
  const { colorPalette } = useTheme();
  // A sheet that opens or closes mounts the bar anew in another modal: the new bar continues the slide.
  useEased(leaving ? 0 : 1, SLIDE, { easing: Easing.linear, value: opening });

  const backgroundColor =
    toast.mode === TOAST_MSG_MODES.ERROR
      ? colorPalette.ERROR_TOAST_COLOR
      : colorPalette.INFORMATION_TOAST_COLOR;
  const translateY = opening.interpolate({ inputRange: [0, 1], outputRange: ['100%', '0%'] });
  return (
    <Animated.View role="alert" style={[styles.bar, { backgroundColor, transform: [{ translateY }] }]}>
      {toast.content ?? <Text style={[TYPE.smallStrong, styles.text]}>{toast.text}</Text>}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slots: { overflow: 'hidden', pointerEvents: 'box-none' },
  bar: { minHeight: 60, justifyContent: 'center' },
  text: { marginHorizontal: 15, marginVertical: 12, textAlign: 'center', color: '#FFFFFF' },
});
