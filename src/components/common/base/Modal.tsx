import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type ModalProps, Modal as NativeModal } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { holdBack, holdFocus, takeFocus } from '@/platform/heldFocus';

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
  const frame = useRef<unknown>(null);
  const returnFocus = useRef(() => {});
  useLayoutEffect(() => {
    holdBack(frame.current, !visible);
    if (visible) {
      returnFocus.current = holdFocus();
      setMade(true);
    } else returnFocus.current();
  }, [visible]);
  const enter = useCallback((window: unknown) => {
    frame.current = window;
    takeFocus(window);
  }, []);
  if (!made) return null;
  return (
    <NativeModal
      ref={enter}
      statusBarTranslucent
      // iOS would turn a chart in landscape upright for every sheet over it.
      supportedOrientations={['portrait', 'landscape']}
      visible={visible}
      onRequestClose={onBack}
      // It may have been opened again in the very moment in which it had faded out.
      onDismiss={() => setMade(visible)}
      {...props}
    />
  );
}
