import type { ReactNode } from 'react';
import { type ScrollViewProps, View, type ViewProps } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';

// Browsers scroll to the focused field themselves, and have no keyboard events.

export function KeyboardRoot({ children }: { children: ReactNode }) {
  return children;
}

export function KeyboardRoom({ style, ...props }: ViewProps) {
  return <View style={[{ flex: 1 }, style]} {...props} />;
}

export const keyboardGone = async () => {};

export function FieldScroll({ footerHeight: _, ...props }: ScrollViewProps & { footerHeight: number }) {
  return <ScrollView {...props} />;
}

export function OnKeyboard({ sink: _, ...props }: ViewProps & { sink: number }) {
  return <View {...props} />;
}
