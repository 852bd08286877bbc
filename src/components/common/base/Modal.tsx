import { useEffect, useRef } from 'react';
import { type ModalProps, Modal as NativeModal } from 'react-native';
import { onBackKey } from '@/platform/backKey';

interface Props extends Omit<ModalProps, 'onRequestClose'> {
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
  return <NativeModal statusBarTranslucent visible={visible} onRequestClose={onBack} {...props} />;
}
