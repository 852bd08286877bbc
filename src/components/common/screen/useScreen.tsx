import {
  createContext,
  type Dispatch,
  type ReactElement,
  type ReactNode,
  type SetStateAction,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OnKeyboard } from '@/components/common/keyboard/keyboardViews';
import { QuestionSheet } from '@/components/common/sheet/QuestionSheet';
import type { Question } from '@/components/common/sheet/question';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { networkState } from '@/platform/network';
import { lockPortrait } from '@/platform/orientation';
import { isOwn, type LoadReason } from '@/services/api/loaded';
import type { RequestFailure } from '@/services/api/placeRequest';
import { isLocked, onLocksChanged, PAYMENT_LOCK } from '@/services/api/writeLocks';
import { onSessionEnd } from '@/services/session/endSession';
import { exitLogout } from '@/services/session/exitLogout';
import { HasBottomBar } from './BottomInset';
import { failureNotice } from './failureNotice';
import { useIsInFront } from './frontScreen';
import { Loader } from './Loader';
import { notices } from './notices';
import { OverlayContext } from './Overlay';
import { FooterHeightContext } from './useFooterLayout';
import { useOnBlur } from './useOnBlur';
import { type ToastMode, useToast } from './useToast';

export interface Screen {
  /** Shows the loader over the whole screen and blocks touches until every returned function has been called. */
  holdLoader(): () => void;
  showToastMessage(text: string, mode?: ToastMode, keepsKeyboard?: boolean): void;
  /**
   * A toast beside the normal one. The keyboard stays open. Any content is shown instead of the text, which is still what
   * screen readers say.
   */
  showCustomToast(text: string, content?: ReactElement): void;
  hideToastMessage(): void;
  /** Shows a question, or a notice with one button, after those that are open. Returns the function that takes it back. */
  showAlertBox(question: Question): () => void;
  /**
   * Shows a failure that the caller doesn't handle itself. If it is that of a load that the client hasn't asked for, they
   * can go on typing.
   */
  onFailureResp(failure: RequestFailure, reason?: LoadReason): void;
}

const ScreenContext = createContext<Screen | undefined>(undefined);

/** The loader, toasts, questions and failure messages of this component's screen. */
export function useScreen(): Screen {
  const screen = useContext(ScreenContext);
  if (!screen) throw new Error('useScreen needs a screen made by screen()');
  return screen;
}

/** The background of a screen, and everything that `useScreen` can show on it. */
export function ScreenFrame({ children }: { children: ReactNode }) {
  const styles = useStyles(sheet);
  const [holds, setHolds] = useState(0);
  const loading = holds > 0;
  const [questions, setQuestions] = useState<readonly Question[]>([]);
  const [covered, setCovered] = useState(false);
  const [footer, setOwnFooter] = useState(0);
  // The screen around a tab page must show its toasts above the page's footer too.
  const setParentsFooter = useContext(FooterHeightContext);
  const setFooter = useCallback(
    (height: number) => {
      setOwnFooter(height);
      setParentsFooter(height);
    },
    [setParentsFooter],
  );
  const { bottom: navigationBar } = useSafeAreaInsets();
  const hasBottomBar = useContext(HasBottomBar) || footer > 0;
  const { actions: toast, dropToast, toasts } = useToast();

  const screen = useMemo<Screen>(() => {
    const showAlertBox = (question: Question) => {
      // Several loads often fail for the same reason.
      const isSame = ({ text }: Question) => text === question.text;
      setQuestions((open) =>
        open.some(isSame) ? open.map((other) => (isSame(other) ? question : other)) : [...open, question],
      );
      return () => setQuestions((open) => open.filter((other) => other !== question));
    };
    const tell = async (failure: RequestFailure, reason?: LoadReason) => {
      const toastFailure = (text: string, mode: ToastMode) =>
        toast.showToastMessage(text, mode, reason && isOwn(reason));
      const notice = failureNotice(failure);
      if (notice.kind === 'network') {
        const { isConnected } = await networkState();
        toastFailure(
          isConnected ? ALERT_MESSAGES.SERVER_ERROR : ALERT_MESSAGES.NETWORK_ERROR_2,
          TOAST_MSG_MODES.ERROR,
        );
      } else if (notice.kind === 'unknown')
        notices.tell({ text: failure.infoMsg ?? ALERT_MESSAGES.OUTCOME_UNKNOWN });
      // The loads that follow an unanswered write are likely to fail as well.
      else if (reason && notices.getSnapshot().length > 0) return;
      else if (notice.kind === 'alert') showAlertBox({ text: notice.text, button: 'OK', cancel: '' });
      else if (notice.kind === 'unreadable')
        showAlertBox({ text: notice.text, button: 'EXIT', cancel: '', onPress: exitLogout });
      else if (notice.kind === 'error') toastFailure(notice.text, TOAST_MSG_MODES.ERROR);
      else if (notice.kind === 'information') toastFailure(notice.text, TOAST_MSG_MODES.INFORMATION);
    };

    return {
      ...toast,
      holdLoader: () => {
        setHolds((count) => count + 1);
        return () => setHolds((count) => count - 1);
      },
      showAlertBox,
      onFailureResp: (failure, reason) => void tell(failure, reason),
    };
  }, [toast]);

  const { shown, close } = useQuestions(screen, questions[0], setQuestions, covered);
  useEffect(lockPortrait, []);
  useOnBlur(() => {
    dropToast();
    setQuestions([]);
  });
  useEffect(() => onSessionEnd(() => setQuestions([])), []);

  const overlay = useMemo(
    () => ({
      loader: loading && <Loader />,
      toasts,
      question: shown,
      closeQuestion: close,
      covered,
      setCovered,
    }),
    [loading, toasts, shown, close, covered],
  );
  return (
    <ScreenContext value={screen}>
      <OverlayContext value={overlay}>
        <View style={styles.screen}>
          <View style={[styles.screen, loading && styles.untouchable]}>
            <FooterHeightContext value={setFooter}>
              <HasBottomBar value={hasBottomBar}>{children}</HasBottomBar>
            </FooterHeightContext>
          </View>
          {!covered && overlay.loader}
          {!covered && !shown && toasts && (
            <OnKeyboard
              sink={navigationBar}
              style={[styles.toasts, { bottom: hasBottomBar ? footer : navigationBar }]}
            >
              {toasts}
            </OnKeyboard>
          )}
        </View>
      </OverlayContext>
      <QuestionSheet question={covered ? undefined : shown} onClose={close} toasts={toasts} />
    </ScreenContext>
  );
}

/** What the client must read waits for an open question, an open sheet and a payment, and is shown one by one. */
function useQuestions(
  screen: Screen,
  own: Question | undefined,
  setQuestions: Dispatch<SetStateAction<readonly Question[]>>,
  hasSheet: boolean,
) {
  const isInFront = useIsInFront(screen);
  const isPaying = useSyncExternalStore(onLocksChanged, () => isLocked(PAYMENT_LOCK));
  const unread = useSyncExternalStore(notices.subscribe, notices.getSnapshot);
  const notice = unread.find(({ shownBy }) => shownBy !== screen);
  const waits = own !== undefined || hasSheet || isPaying || !isInFront;
  return useMemo(() => {
    if (waits || !notice) {
      return { shown: own, close: () => setQuestions((open) => open.filter((other) => other !== own)) };
    }
    // A tap that was meant for something else, such as a key of the keyboard, must not close it unread.
    const shown = { text: notice.text, button: 'OK', cancel: '', decisive: true, dismissable: false };
    return { shown, close: () => notices.read(notice) };
  }, [waits, notice, own, setQuestions]);
}

const sheet = themedStyles((c) => ({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: c.BG_COLOR },
  toasts: { position: 'absolute', width: '100%', zIndex: 2, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
}));
