import { type ReactElement, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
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

/** The bar at the foot of a screen: one toast at a time, a new one takes the old one's place. */
export function useToast() {
  const [toast, setToast] = useState<Toast>();
  const opening = useRef(new Animated.Value(0)).current;
  const hiding = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);

  const slide = useCallback(
    (toValue: number, then?: () => void) =>
      Animated.timing(opening, {
        toValue,
        duration: SLIDE,
        easing: Easing.linear,
        useNativeDriver: false,
      }).start(({ finished }) => finished && then?.()),
    [opening],
  );
  const hideToastMessage = useCallback(() => slide(0, () => setToast(undefined)), [slide]);
  const show = useCallback(
    (next: Toast, autoHide: boolean) => {
      dismissKeyboard();
      clearTimeout(hiding.current);
      setToast(next);
      slide(1);
      if (autoHide) hiding.current = setTimeout(hideToastMessage, SLIDE + TIMEOUT_VALUES.NORMAL_TOAST_TIME);
    },
    [slide, hideToastMessage],
  );
  /** Without a slide: the screen is being left. */
  const dropToast = useCallback(() => {
    clearTimeout(hiding.current);
    opening.stopAnimation();
    opening.setValue(0);
    setToast(undefined);
  }, [opening]);
  useEffect(() => () => clearTimeout(hiding.current), []);

  const actions = useMemo(
    () => ({
      showToastMessage: (message: string, mode: ToastMode = TOAST_MSG_MODES.INFORMATION, autoHide = true) =>
        show({ content: message, mode }, autoHide),
      showCustomToast: (content: ReactElement) => show({ content, mode: TOAST_MSG_MODES.INFORMATION }, true),
      hideToastMessage,
    }),
    [show, hideToastMessage],
  );
  const toastBar = useMemo(() => toast && <ToastBar toast={toast} opening={opening} />, [toast, opening]);
  return { actions, dropToast, toastBar };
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
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    minHeight: 60,
    justifyContent: 'center',
    zIndex: 2,
  },
  text: {
    marginHorizontal: 15,
    marginVertical: 12,
    textAlign: 'center',
    ...TYPE.smallStrong,
    color: '#FFFFFF',
  },
});
