import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { phoneOS } from '@/platform/phoneOS';

/** Android's keyboard leaves the screen a little after it says so; what waits for the room must not jump into it. */
const ANDROID_LEAVES_AFTER = 100;

/** Whether the on-screen keyboard is up, and how high it is. */
export function useKeyboardDetails(): { keyboardOpen: boolean; keyboardHeight: number } {
  const [details, setDetails] = useState({ keyboardOpen: false, keyboardHeight: 0 });

  useEffect(() => {
    const ios = phoneOS === 'ios';
    let closing: ReturnType<typeof setTimeout> | undefined;
    const show = Keyboard.addListener(ios ? 'keyboardWillShow' : 'keyboardDidShow', ({ endCoordinates }) => {
      clearTimeout(closing);
      setDetails({ keyboardOpen: true, keyboardHeight: endCoordinates.height });
    });
    const hide = Keyboard.addListener(ios ? 'keyboardWillHide' : 'keyboardDidHide', () => {
      setDetails(({ keyboardOpen }) => ({ keyboardOpen, keyboardHeight: 0 }));
      closing = setTimeout(
        () => setDetails({ keyboardOpen: false, keyboardHeight: 0 }),
        ios ? 0 : ANDROID_LEAVES_AFTER,
      );
    });
    return () => {
      clearTimeout(closing);
      show.remove();
      hide.remove();
    };
  }, []);
  return details;
}
