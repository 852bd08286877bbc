import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { type ModalProps, Modal as NativeModal } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { holdBack, holdFocus, markCovered, takeFocus } from '@/platform/heldFocus';
import { phoneOS } from '@/platform/phoneOS';
import { GuardedPlace, tapGuard, WindowGuard } from './tapGuard';
import { useLatest } from './useLatest';
import { WindowTurns } from './WindowTurns';

interface Props extends Omit<ModalProps, 'onRequestClose' | 'onDismiss'> {
  visible: boolean;
  /** What a screen reader calls the window. */
  label: string;
  /** The phone's back key, which reaches nothing below while the window is open. */
  onBack: () => void;
  /** It may come up unasked, and so not before every other window has closed. */
  waits?: boolean;
  /** Tells one content from the next: each takes no touches for the time of a double tap. */
  subject?: unknown;
}

const newTurns = () => new WindowTurns(phoneOS === 'ios');
const TurnsContext = createContext(newTurns());

/**
 * A window over the whole app. Of several side by side only the newest is shown, and the others lose their state; one
 * inside another lies over it.
 */
export function Modal({ visible: wanted, label, onBack, waits, subject, children, ...props }: Props) {
  const turns = useContext(TurnsContext);
  // Its own turns, for the windows inside it, also tell it from its neighbours.
  const [own] = useState(newTurns);
  useLayoutEffect(() => (wanted ? turns.ask(own, waits) : undefined), [wanted, turns, own, waits]);
  const visible = useSyncExternalStore(turns.subscribe, () => turns.hasTurn(own)) && wanted;

  useLayoutEffect(() => (visible ? tapGuard.cover : undefined), [visible]);

  const latest = useLatest(onBack);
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
  const isCovered = !useSyncExternalStore(own.subscribe, own.isFree);
  useLayoutEffect(() => markCovered(frame.current, isCovered), [isCovered]);
  const enter = useCallback((window: unknown) => {
    frame.current = window;
    takeFocus(window);
  }, []);
  if (!made) return null;
  return (
    <NativeModal
      ref={enter}
      aria-label={label}
      statusBarTranslucent
      // iOS would turn a chart in landscape upright for every sheet over it.
      supportedOrientations={['portrait', 'landscape']}
      visible={visible}
      onRequestClose={onBack}
      // It may have been opened again in the very moment in which it had faded out.
      onDismiss={() => {
        turns.hasGone(own);
        setMade(visible);
      }}
      {...props}
    >
      <TurnsContext value={own}>{children}</TurnsContext>
      {visible && <WindowGuard subject={subject} />}
      <GuardedPlace />
    </NativeModal>
  );
}
