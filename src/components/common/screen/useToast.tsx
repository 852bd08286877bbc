import { type ReactElement, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { TIMEOUT_VALUES, TOAST_MSG_MODES } from '@/constants/codes';
import { TYPE } from '@/constants/fonts';
import { dismissKeyboard } from '@/platform/keyboard';

export type ToastMode = (typeof TOAST_MSG_MODES)[keyof typeof TOAST_MSG_MODES];

interface Toast {
  content: string | ReactElement;
  mode: ToastMode;
}

const SLIDE = 200;

/** The toasts of a screen: the bar for messages, and over it a slot for one of a screen's own drawing. */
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
      showToastMessage(message: string, mode: ToastMode = TOAST_MSG_MODES.INFORMATION, autoHide = true) {
        dismissKeyboard();
        showMessage({ content: message, mode }, autoHide);
      },
      showCustomToast: (content: ReactElement) =>
        showCustom({ content, mode: TOAST_MSG_MODES.INFORMATION }, true),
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

/** One toast at a time: a new one takes the old one's place. */
function useSlot(staysFor: number) {
  const [toast, setToast] = useState<Toast>();
  const opening = useRef(new Animated.Value(0)).current;
  const hiding = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const still = useReducedMotion();

  const slide = useCallback(
    (toValue: number, then?: () => void) =>
      Animated.timing(opening, {
        toValue,
        duration: still ? 0 : SLIDE,
        easing: Easing.linear,
        useNativeDriver: false,
      }).start(({ finished }) => finished && then?.()),
    [opening, still],
  );
  const hide = useCallback(() => slide(0, () => setToast(undefined)), [slide]);
  const show = useCallback(
    (next: Toast, autoHide: boolean) => {
      clearTimeout(hiding.current);
      setToast(next);
      slide(1);
      if (autoHide) hiding.current = setTimeout(hide, SLIDE + staysFor);
    },
    [slide, hide, staysFor],
  );
  /** Without a slide: the screen is being left. */
  const drop = useCallback(() => {
    clearTimeout(hiding.current);
    opening.stopAnimation();
    opening.setValue(0);
    setToast(undefined);
  }, [opening]);
  useEffect(() => () => clearTimeout(hiding.current), []);

  const bar = useMemo(() => toast && <ToastBar toast={toast} opening={opening} />, [toast, opening]);
  return { show, hide, drop, bar };
}

function ToastBar({ toast, opening }: { toast: Toast; opening: Animated.Value }): ReactNode {
  const { colorPalette } = useTheme();
  const backgroundColor =
    toast.mode === TOAST_MSG_MODES.ERROR
      ? colorPalette.ERROR_TOAST_COLOR
      : colorPalette.INFORMATION_TOAST_COLOR;
  const translateY = opening.interpolate({ inputRange: [0, 1], outputRange: ['100%', '0%'] });
  return (
    <Animated.View
      role="alert"
      aria-live="assertive"
      style={[styles.bar, { backgroundColor, transform: [{ translateY }] }]}
    >
      {typeof toast.content === 'string' ? <Text style={styles.text}>{toast.content}</Text> : toast.content}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slots: { overflow: 'hidden', pointerEvents: 'box-none' },
  bar: { minHeight: 60, justifyContent: 'center' },
  text: {
    marginHorizontal: 15,
    marginVertical: 12,
    textAlign: 'center',
    ...TYPE.smallStrong,
    color: '#FFFFFF',
  },
});
