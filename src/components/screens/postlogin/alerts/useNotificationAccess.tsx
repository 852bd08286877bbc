import { useEffect } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ALERT_MESSAGES } from '@/constants/messages';
import { openAppSettings } from '@/platform/appSettings';
import { onAppStateChange } from '@/platform/appState';
import { onReconnect } from '@/platform/network';
import { getNotificationStatus, registerForPush } from '@/services/notifications/notifications';
import { TYPE } from '@/utils/fonts';
import { remark } from './alertToasts';

const onReturnToApp = (listener: () => void) => onAppStateChange((state) => state === 'active' && listener());

function keepRegistered(): () => void {
  const register = () => void registerForPush();
  register();
  const stopAppState = onReturnToApp(register);
  const stopNetwork = onReconnect(register);
  return () => {
    stopAppState();
    stopNetwork();
  };
}

/**
 * Makes sure that an alert's push message can arrive: registers the phone, and returns a check that asks the client
 * for permission if it is missing.
 */
export function useNotificationAccess(): () => Promise<boolean> {
  const { openPopUp } = useSheet();
  useWhileFocused(keepRegistered);

  return async () => {
    if (await getNotificationStatus()) return true;
    const onBack = (granted: boolean): void =>
      prompt.closeThen(() =>
        remark(granted ? ALERT_MESSAGES.ALERTNOTIFICATIONG : ALERT_MESSAGES.ALERTNOTIFICATION),
      );
    const prompt = openPopUp(NotificationPrompt, { onBack }, { label: ALERT_MESSAGES.NOTIFICATIONHEADER });
    return false;
  };
}

function NotificationPrompt({ onBack }: { onBack: (granted: boolean) => void }) {
  const styles = useStyles(sheet);
  useEffect(() => onReturnToApp(() => void getNotificationStatus().then(onBack)), [onBack]);
  return (
    <View style={styles.prompt}>
      <Text accessibilityRole="header" style={styles.title}>
        {ALERT_MESSAGES.NOTIFICATIONHEADER}
      </Text>
      <Text style={styles.text}>{ALERT_MESSAGES.NOTIFICATIONCONTNT}</Text>
      <View style={styles.buttons}>
        <Button label="Cancel" style={[styles.button, styles.cancel]} onPress={() => onBack(false)} />
        <Button label="Turn On" style={styles.button} onPress={() => void openAppSettings()} />
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  prompt: { gap: 10, paddingHorizontal: '5%', paddingTop: 12, paddingBottom: 16 },
  title: { ...TYPE.figure, color: c.POPUP_TEXT },
  text: { ...TYPE.body, color: c.SUB_TEXT },
  buttons: { flexDirection: 'row', gap: 16, marginTop: 18 },
  button: { flex: 1 },
  cancel: { borderColor: c.DULL_RED, backgroundColor: c.DULL_RED },
}));
