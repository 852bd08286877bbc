import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type ModalProps, Modal as NativeModal } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { holdFocus, takeFocus } from '@/platform/heldFocus';

interface Props extends Omit<ModalProps, 'onRequestClose' | 'onDismiss'> {
  visible: boolean;
  /** The phone's back key, which reaches nothing below while the window is open. */
  onBack: () => void;
}

/** A window over the whole app. */
export function Modal({ visible, onBack, ...props }: Props) {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    if (!visible) return;
    return onBackKey(() => {
      latest.current();
      return true;
    });
  }, [visible]);

  // A browser stacks windows in the order in which they were made, not opened: each is made when it opens.
  const [made, setMade] = useState(false);
  const returnFocus = useRef(() => {});
  useLayoutEffect(() => {
    if (visible) {
      returnFocus.current = holdFocus();
      setMade(true);
    } else returnFocus.current();
  }, [visible]);
  if (!made) return null;
  return (
    <NativeModal
      ref={takeFocus}
      statusBarTranslucent
      visible={visible}
      onRequestClose={onBack}
      onDismiss={() => setMade(false)}
      {...props}
      // While it fades out, a browser's window would take back the focus from every field.
      {...{ inert: !visible }}
    />
  );
}
