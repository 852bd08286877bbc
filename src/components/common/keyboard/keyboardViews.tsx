import type { ReactNode } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardController,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';

/** Provides the keyboard's height to the views below. Android doesn't resize an edge-to-edge app itself. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  return <KeyboardProvider preload={false}>{children}</KeyboardProvider>;
}

/** Fills its parent and shrinks above the open keyboard. For sheets and lists; for pages with fields, use `Form`. */
export function KeyboardRoom({ style, ...props }: ViewProps & { enabled?: boolean }) {
  return <KeyboardAvoidingView behavior="padding" automaticOffset style={[{ flex: 1 }, style]} {...props} />;
}

/** Closes the keyboard. While that goes, `FieldScroll` scrolls back to where it was, so other scrolls must wait. */
export const keyboardGone = () => KeyboardController.dismiss();

/** Scrolls the field in focus to `clearance` points above the keyboard. */
export function FieldScroll({ clearance, ...props }: ScrollViewProps & { clearance: number }) {
  return <KeyboardAwareScrollView bottomOffset={clearance} showsVerticalScrollIndicator={false} {...props} />;
}

/** Stays above the keyboard, which may cover its lowest `sink` points. */
export function OnKeyboard({ sink, ...props }: ViewProps & { sink: number }) {
  return <KeyboardStickyView offset={{ opened: sink }} {...props} />;
}
