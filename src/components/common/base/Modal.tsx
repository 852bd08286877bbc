import {
  type ComponentType,
  type Context,
  createContext,
  type RefAttributes,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { type ModalProps, Modal as NativeModal, StyleSheet, VirtualizedList } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { Appearing } from '@/components/common/motion/Appearing';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { onBackKey } from '@/platform/backKey';
import { disableModal, focusModal, hideFromReaders, saveFocus } from '@/platform/modalFocus';
import { phoneOS } from '@/platform/phoneOS';
import { ignoresBack } from '@/services/api/writeLocks';
import { InnerModal } from './InnerModal';
import { ModalStack } from './ModalStack';
import { ModalShield, TapShield, tapGuard } from './tapGuard';
import { useLatest } from './useLatest';

interface Props extends Omit<ModalProps, 'onRequestClose' | 'onDismiss'> {
  visible: boolean;
  /** For screen readers. */
  label: string;
  /** The phone's back key. Nothing below the modal gets it. */
  onBack: () => void;
  /** For a modal that the client didn't ask for: it is shown once all others have closed. */
  yields?: boolean;
  /** Another key means new content, which ignores touches for as long as a double tap takes. */
  contentKey?: unknown;
}

const IS_IPHONE = phoneOS === 'ios';

/** What a list tells the lists inside it. */
const ListContext = VirtualizedList.contextType as Context<unknown>;

const OUTERMOST = new ModalStack(IS_IPHONE);
const StackContext = createContext(OUTERMOST);

/** For pages of the phone itself, which iOS doesn't show over a modal, nor while one closes. */
export const { allClosed: allModalsClosed } = OUTERMOST;

/**
 * Covers the whole app. Of several siblings only the newest is shown, and the others lose their state; a modal inside
 * another one is shown on top of it.
 */
export function Modal(modal: Props) {
  const { visible: wanted, label, onBack, yields, contentKey, children, ...props } = modal;
  const { animationType = 'none', transparent } = props;
  const still = useReducedMotion();
  const { BG_COLOR } = useTheme().colorPalette;
  const siblings = useContext(StackContext);
  // The modals inside this one. Also stands for this modal among its siblings.
  const [inner] = useState(() => new ModalStack(false));
  useLayoutEffect(
    () => (wanted ? siblings.open(inner, yields) : undefined),
    [wanted, siblings, inner, yields],
  );
  const visible = useSyncExternalStore(siblings.subscribe, () => siblings.isShown(inner)) && wanted;

  useLayoutEffect(() => (visible ? tapGuard.shieldLastTap : undefined), [visible]);

  const latest = useLatest(onBack);
  const goBack = useCallback(() => {
    if (!ignoresBack()) latest.current();
    return true;
  }, []);
  useEffect(() => (visible ? onBackKey(goBack) : undefined), [visible, goBack]);

  // A browser stacks modals in the order in which they were mounted, so each is mounted when it opens.
  const [mounted, setMounted] = useState(false);
  const element = useRef<unknown>(null);
  const restoreFocus = useRef(() => {});
  useLayoutEffect(() => {
    disableModal(element.current, !visible);
    if (visible) {
      restoreFocus.current = saveFocus();
      setMounted(true);
    } else restoreFocus.current();
  }, [visible]);
  const isCovered = useSyncExternalStore(inner.subscribe, inner.showsAny);
  useLayoutEffect(() => hideFromReaders(element.current, isCovered), [isCovered]);
  const onMount = useCallback((modal: unknown) => {
    element.current = modal;
    focusModal(modal);
  }, []);
  if (!mounted) return null;
  const Frame: ComponentType<ModalProps & RefAttributes<unknown>> =
    siblings === OUTERMOST ? NativeModal : InnerModal;
  return (
    <Frame
      ref={onMount}
      aria-label={label}
      statusBarTranslucent
      // Otherwise iOS turns a landscape chart upright for every sheet over it.
      supportedOrientations={['portrait', 'landscape']}
      {...props}
      visible={visible}
      // One that closes while it still fades in can leave an invisible layer on iOS, which takes every touch. So there
      // the content moves, and until it covers the window, what lies below shows.
      animationType={IS_IPHONE || still ? 'none' : animationType}
      transparent={IS_IPHONE || transparent}
      onRequestClose={goBack}
      // It may have been opened again just as it finished closing.
      onDismiss={() => {
        siblings.hasClosed(inner);
        setMounted(visible);
      }}
    >
      <StackContext value={inner}>
        <Appearing
          by={IS_IPHONE ? animationType : 'none'}
          accessibilityViewIsModal
          style={[styles.window, !transparent && { backgroundColor: BG_COLOR }]}
        >
          {/* Browsers would take its lists for parts of the list from which it was opened, and those don't scroll. */}
          <ListContext value={null}>{children}</ListContext>
        </Appearing>
      </StackContext>
      {visible && <ModalShield contentKey={contentKey} />}
      <TapShield />
    </Frame>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 } });
