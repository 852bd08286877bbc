import type { ReactNode } from 'react';
import { type ScrollViewProps, View, type ViewProps } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';

// A browser keeps the field in focus in sight by itself, and tells nothing of its keyboard.

export function KeyboardRoot({ children }: { children: ReactNode }) {
  return children;
}

export function KeyboardRoom({ style, ...props }: ViewProps) {
  return <View style={[{ flex: 1 }, style]} {...props} />;
}

export function FieldScroll({ clearance: _, ...props }: ScrollViewProps & { clearance: number }) {
  return <ScrollView {...props} />;
}

export function OnKeyboard({ sink: _, ...props }: ViewProps & { sink: number }) {
  return <View {...props} />;
}
