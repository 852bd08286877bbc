import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { phoneOS } from '@/platform/phoneOS';

/** Milliseconds. Android's keyboard is still visible for a moment after its event. */
const ANDROID_LEAVES_AFTER = 100;

/** Whether the on-screen keyboard is up. To keep clear of it, use `Form` or `KeyboardRoom`. */
export function useKeyboardDetails(): { keyboardOpen: boolean } {
  const [keyboardOpen, setOpen] = useState(false);

  useEffect(() => {
    const ios = phoneOS === 'ios';
    let closing: ReturnType<typeof setTimeout> | undefined;
    const show = Keyboard.addListener(ios ? 'keyboardWillShow' : 'keyboardDidShow', () => {
      clearTimeout(closing);
      setOpen(true);
    });
    const hide = Keyboard.addListener(ios ? 'keyboardWillHide' : 'keyboardDidHide', () => {
      closing = setTimeout(() => setOpen(false), ios ? 0 : ANDROID_LEAVES_AFTER);
    });
    return () => {
      clearTimeout(closing);
      show.remove();
      hide.remove();
    };
  }, []);
  return { keyboardOpen };
}
