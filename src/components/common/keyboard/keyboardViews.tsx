import { type ReactNode, useEffect, useState } from 'react';
import { type ScrollViewProps, TextInput, type ViewProps } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardController,
  KeyboardEvents,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';
import { SCROLL_DEFAULTS } from '@/components/common/base/ScrollView';
import { within } from '@/utils/within';

/** Provides the keyboard's height to the views below. Android doesn't resize an edge-to-edge app itself. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  return <KeyboardProvider preload={false}>{children}</KeyboardProvider>;
}

/** Fills its parent and shrinks above the open keyboard. For sheets and lists; for pages with fields, use `Form`. */
export function KeyboardRoom({ style, ...props }: ViewProps & { enabled?: boolean }) {
  return <KeyboardAvoidingView behavior="padding" automaticOffset style={[{ flex: 1 }, style]} {...props} />;
}

/** Milliseconds. No keyboard takes as long to close, but it may not tell that it has. */
const LONGEST_CLOSING = 1000;

/** Closes the keyboard. While it goes, `FieldScroll` scrolls back, so other scrolls must wait for this. */
export const keyboardGone = () => within(LONGEST_CLOSING, KeyboardController.dismiss());

/**
 * The height at which the keyboard last came to rest, or 0 while it comes. It lasts until the keyboard has gone, because
 * the page scrolls back by the room that it had made. A change while the keyboard comes would disturb its scrolling.
 */
function useRestingKeyboard(): number {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const listeners = [
      KeyboardEvents.addListener('keyboardDidShow', (keyboard) => setHeight(keyboard.height)),
      // A change also scrolls to the field in focus, and Android's back key leaves the focus there.
      KeyboardEvents.addListener('keyboardDidHide', () => {
        if (!TextInput.State.currentlyFocusedInput()) setHeight(0);
      }),
      KeyboardEvents.addListener('keyboardWillShow', () => setHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return height;
}

/** In points: a field, and below it the room for its error. */
const FIELD = 56;
const BELOW_FIELD = 56;

/**
 * Keeps the field in focus above the keyboard and the footer on it, and also its error if there is room. The field is
 * measured before the keyboard comes, and what is above the page may shrink for that. So the page makes room for the
 * footer only once the keyboard is up, or the field would end too high, out of sight.
 */
export function FieldScroll({ footerHeight, ...props }: ScrollViewProps & { footerHeight: number }) {
  const [height, setHeight] = useState(0);
  const keyboard = useRestingKeyboard();
  const below = Math.min(BELOW_FIELD, Math.max(0, height - keyboard - FIELD));
  return (
    <KeyboardAwareScrollView
      bottomOffset={keyboard > 0 ? footerHeight + below : below}
      {...SCROLL_DEFAULTS}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      {...props}
    />
  );
}

/** Stays above the keyboard, which may cover its lowest `sink` points. */
export function OnKeyboard({ sink, ...props }: ViewProps & { sink: number }) {
  return <KeyboardStickyView offset={{ opened: sink }} {...props} />;
}
