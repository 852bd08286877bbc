import {
  createContext,
  type ReactElement,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Question, QuestionSheet } from '@/components/common/sheet/QuestionSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { networkState } from '@/platform/network';
import { lockPortrait } from '@/platform/orientation';
import type { RequestFailure } from '@/services/api/placeRequest';
import { onSessionEnd } from '@/services/session/endSession';
import { exitLogout } from '@/services/session/exitLogout';
import { failureNotice } from './failureNotice';
import { Loader } from './Loader';
import { StandsOnBar } from './LowerEdge';
import { OverlayContext } from './Overlay';
import { FooterHeightContext } from './useFooterLayout';
import { useOnBlur } from './useOnBlur';
import { type ToastMode, useToast } from './useToast';

export interface Screen {
  /**
   * A spinner over the whole screen, which takes no touches until the returned function is called. Nobody else's
   * end takes it away.
   */
  holdLoader(): () => void;
  showToastMessage(message: string, mode?: ToastMode, autoHide?: boolean): void;
  /** A remark, or a toast of the caller's own drawing, in a slot of its own. The keyboard stays. */
  showCustomToast(content: string | ReactElement): void;
  hideToastMessage(): void;
  showAlertBox(question: Question): void;
  closeAlertBox(): void;
  /** Tells the client of a failure that the screen doesn't handle itself. */
  onFailureResp(failure: RequestFailure): void;
}

/** Stays until it is read: the loads that follow it are likely to fail as well. */
const OUTCOME_UNKNOWN: Question = { text: ALERT_MESSAGES.OUTCOME_UNKNOWN, button: 'OK', cancel: '' };

const ScreenContext = createContext<Screen | undefined>(undefined);

/** Loader, toasts, questions and failure messages of the screen around this component. */
export function useScreen(): Screen {
  const screen = useContext(ScreenContext);
  if (!screen) throw new Error('useScreen needs a screen made by screen()');
  return screen;
}

/** A page of the theme's colour to draw on, with its furniture. */
export function ScreenFrame({ children }: { children: ReactNode }) {
  const styles = useStyles(sheet);
  const [holds, setHolds] = useState(0);
  const loading = holds > 0;
  const [question, setQuestion] = useState<Question>();
  const [covered, setCovered] = useState(false);
  const [footer, setOwnFooter] = useState(0);
  // The footer of a tab page is in the way of its host's toasts too.
  const setHostsFooter = useContext(FooterHeightContext);
  const setFooter = useCallback(
    (height: number) => {
      setOwnFooter(height);
      setHostsFooter(height);
    },
    [setHostsFooter],
  );
  const { bottom: keys } = useSafeAreaInsets();
  const standsOnBar = useContext(StandsOnBar) || footer > 0;
  const { actions: toast, dropToast, toasts } = useToast();

  const closeAlertBox = useCallback(() => setQuestion(undefined), []);
  const screen = useMemo<Screen>(() => {
    const ask = (next?: Question) => setQuestion((shown) => (shown === OUTCOME_UNKNOWN ? shown : next));
    const tell = async (failure: RequestFailure) => {
      const notice = failureNotice(failure);
      if (notice.kind === 'network') {
        const { isConnected } = await networkState();
        toast.showToastMessage(
          isConnected ? ALERT_MESSAGES.SERVER_ERROR : ALERT_MESSAGES.NETWORK_ERROR_2,
          TOAST_MSG_MODES.ERROR,
        );
      } else if (notice.kind === 'unknown') ask(OUTCOME_UNKNOWN);
      else if (notice.kind === 'alert') ask({ text: notice.text, button: 'OK', cancel: '' });
      else if (notice.kind === 'unreadable')
        ask({ text: notice.text, button: 'EXIT', cancel: '', onPress: exitLogout });
      else if (notice.kind === 'error') toast.showToastMessage(notice.text, TOAST_MSG_MODES.ERROR);
      else if (notice.kind === 'information') toast.showToastMessage(notice.text);
    };

    return {
      ...toast,
      holdLoader: () => {
        setHolds((count) => count + 1);
        return () => setHolds((count) => count - 1);
      },
      showAlertBox: setQuestion,
      closeAlertBox,
      onFailureResp: (failure) => {
        ask(undefined);
        void tell(failure);
      },
    };
  }, [toast, closeAlertBox]);

  useEffect(lockPortrait, []);
  useOnBlur(() => {
    dropToast();
    closeAlertBox();
  });
  useEffect(() => onSessionEnd(closeAlertBox), [closeAlertBox]);

  const overlay = useMemo(
    () => ({
      loader: loading && <Loader />,
      toasts,
      question,
      closeQuestion: closeAlertBox,
      covered,
      setCovered,
    }),
    [loading, toasts, question, closeAlertBox, covered],
  );
  return (
    <ScreenContext value={screen}>
      <OverlayContext value={overlay}>
        <View style={styles.screen}>
          <View style={[styles.screen, loading && styles.deaf]}>
            <FooterHeightContext value={setFooter}>
              <StandsOnBar value={standsOnBar}>{children}</StandsOnBar>
            </FooterHeightContext>
          </View>
          {!covered && overlay.loader}
          {!covered && toasts && (
            <View style={[styles.toasts, { bottom: standsOnBar ? footer : keys }]}>{toasts}</View>
          )}
        </View>
      </OverlayContext>
      <QuestionSheet question={covered ? undefined : question} onClose={closeAlertBox} />
    </ScreenContext>
  );
}

const sheet = themedStyles((c) => ({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: c.BG_COLOR },
  toasts: { position: 'absolute', width: '100%', zIndex: 2, pointerEvents: 'box-none' },
  deaf: { pointerEvents: 'none' },
}));
