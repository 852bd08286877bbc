import { useIsFocused } from '@react-navigation/native';
import {
  type ComponentProps,
  type ReactNode,
  useEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { closeByItself } from '@/components/common/base/tapGuard';
import { LeaveButton } from '@/components/common/header/LeaveButton';
import { Picture, type PictureName } from '@/components/common/icons';
import { Appearing } from '@/components/common/motion/Appearing';
import { LoadingWord } from '@/components/common/screen/Loader';
import { notices } from '@/components/common/screen/notices';
import { useAppInSight } from '@/components/common/screen/useAppInSight';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSpoken } from '@/components/common/screen/useSpoken';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ProgressFill } from '@/components/common/trading/ProgressFill';
import { watchScreenReader } from '@/platform/screenReader';
import { isBackBlocked, onLocksChanged } from '@/services/api/writeLocks';
import { goBack } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';

interface ResultPageProps {
  visible: boolean;
  mark: PictureName;
  title?: string;
  message?: string;
  /** For the time before the result. Until something is sent, the client can go back. Otherwise only by the buttons. */
  waits?: boolean;
  /** It slides in, also over the time before. */
  slides?: boolean;
  /** The buttons. */
  children?: ReactNode;
}

/** A result over the whole app. If a notification has opened another screen, going back shows the result again. */
export function ResultPage({
  visible,
  mark,
  title,
  message,
  waits,
  slides = false,
  children,
}: ResultPageProps) {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const inFocus = useIsFocused();
  useSpoken(visible ? [title, message].filter(Boolean).join('\n') : undefined, 'alert');
  const canLeave = !useSyncExternalStore(onLocksChanged, isBackBlocked) && waits;
  return (
    <Modal visible={visible && inFocus} label="Order result" onBack={() => canLeave && goBack()}>
      <Appearing key={String(slides)} by={slides ? 'slide' : 'none'} style={styles.page}>
        <ScrollView style={styles.page} contentContainerStyle={styles.content}>
          <Picture name={mark} size={80} />
          {visible && waits && <LoadingWord />}
          <View role="status" style={styles.words}>
            {title ? (
              <Text accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
            ) : null}
            {message ? <Text style={styles.message}>{message}</Text> : null}
          </View>
          <View style={styles.buttons}>{children}</View>
        </ScrollView>
      </Appearing>
      {canLeave && (
        <View style={[styles.leave, { top }]}>
          <LeaveButton onLeave={goBack} />
        </View>
      )}
    </Modal>
  );
}

/** Whoever leaves by it has read the result. */
export function ResultButton({ onPress, ...props }: ComponentProps<typeof Button>) {
  const styles = useStyles(sheet);
  const screen = useScreen();
  const leave = () => {
    notices.readOn(screen);
    onPress();
  };
  return <Button {...props} style={styles.button} onPress={leave} />;
}

/**
 * A button that presses itself after a countdown, but only once. The countdown only runs while the client sees it:
 * otherwise a client who returns to the app would miss the result, and might place the order again. With a screen reader
 * there is none, since nobody knows how long the result takes to hear.
 */
export function TimedButton(props: { label: string; duration: number; onPress: () => void }) {
  const styles = useStyles(sheet);
  const inSight = useAppInSight();
  const [isHeard, setHeard] = useState(false);
  useEffect(() => watchScreenReader(setHeard), []);
  const pressed = useRef(false);
  const press = () => {
    if (pressed.current) return;
    pressed.current = true;
    props.onPress();
  };
  return (
    <View style={styles.timed}>
      {inSight && !isHeard && (
        <ProgressFill duration={props.duration} style={styles.fill} onFull={() => closeByItself(press)} />
      )}
      <Button outlined label={props.label} onPress={press} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, backgroundColor: c.BG_COLOR },
  content: { alignItems: 'center', gap: 32, paddingTop: 140, paddingBottom: 40, paddingHorizontal: 20 },
  leave: { position: 'absolute', left: 16, height: 56, justifyContent: 'center' },
  words: { gap: 16 },
  title: { ...TYPE.headline, textAlign: 'center', color: c.HEADER_TEXT },
  message: { ...TYPE.bodyStrong, textAlign: 'center', color: c.DEVICEAUTH_DESCTXT },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: 12, marginTop: 16 },
  button: { flex: 1, paddingHorizontal: 8 },
  timed: { flex: 1, borderRadius: 15, overflow: 'hidden' },
  fill: { opacity: 0.3, backgroundColor: c.INDICATOR },
}));
