import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardController,
  KeyboardEvents,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';
import { SCROLL_DEFAULTS } from '@/components/common/base/ScrollView';
import { phoneOS } from '@/platform/phoneOS';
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

/** Closes the keyboard. `FieldScroll` loses room while it goes, so other scrolls must wait for this. */
export const keyboardGone = () => within(LONGEST_CLOSING, KeyboardController.dismiss());

/**
 * The height of the keyboard from when it has come to rest until it has gone, or 0. While it comes, the page scrolls
 * along by the room that it makes, so a change would make it jump. A change also scrolls to the page's field in focus, and
 * Android's back key leaves the focus there, so that the height stays until a blur. A field that vanishes tells of none:
 * then it stays until another one gets the focus.
 */
function useRestingKeyboard() {
  const [keyboard, setKeyboard] = useState(0);
  const hasFocus = useRef(false);
  useEffect(() => {
    const shown = KeyboardEvents.addListener('keyboardDidShow', ({ height }) => setKeyboard(height));
    const hidden = KeyboardEvents.addListener('keyboardDidHide', () => {
      if (!hasFocus.current) setKeyboard(0);
    });
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  const noteFocus = (focus: boolean) => {
    hasFocus.current = focus;
    if (!KeyboardController.isVisible()) setKeyboard(0);
  };
  return { keyboard, onFocus: () => noteFocus(true), onBlur: () => noteFocus(false) };
}

/**
 * Android doesn't let the client drag a page over room that is only padding. With the other kind, a closing keyboard would
 * take the page back to where they have dragged it away from.
 */
const ROOM = phoneOS === 'android' && ({ mode: 'layout', disableScrollOnKeyboardHide: true } as const);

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
  const { keyboard, ...focus } = useRestingKeyboard();
  const below = Math.min(BELOW_FIELD, Math.max(0, height - keyboard - FIELD));
  return (
    <KeyboardAwareScrollView
      {...ROOM}
      bottomOffset={keyboard > 0 ? footerHeight + below : below}
      {...SCROLL_DEFAULTS}
      {...focus}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      {...props}
    />
  );
}

/** Stays above the keyboard, which may cover its lowest `sink` points. */
export function OnKeyboard({ sink, ...props }: ViewProps & { sink: number }) {
  return <KeyboardStickyView offset={{ opened: sink }} {...props} />;
}
