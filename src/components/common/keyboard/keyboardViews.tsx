import type { ReactNode } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';

/** Follows the keyboard for all views below. Android runs edge to edge and makes no room by itself. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  return <KeyboardProvider preload={false}>{children}</KeyboardProvider>;
}

/** Fills its parent, and ends its content where the keyboard begins: for sheets and lists. A page of fields is a `Form`. */
export function KeyboardRoom({ style, ...props }: ViewProps & { enabled?: boolean }) {
  return <KeyboardAvoidingView behavior="padding" automaticOffset style={[{ flex: 1 }, style]} {...props} />;
}

/** Scrolls the field in focus to `clearance` points above the keyboard. */
export function FieldScroll({ clearance, ...props }: ScrollViewProps & { clearance: number }) {
  return <KeyboardAwareScrollView bottomOffset={clearance} showsVerticalScrollIndicator={false} {...props} />;
}

/** Rides on the keyboard, which may cover its lowest `sink` points. */
export function OnKeyboard({ sink, ...props }: ViewProps & { sink: number }) {
  return <KeyboardStickyView offset={{ opened: sink }} {...props} />;
}
