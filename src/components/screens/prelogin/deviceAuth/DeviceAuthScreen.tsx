import { useEffect } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, Picture } from '@/components/common/icons';
import { Footer } from '@/components/common/screen/Footer';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { DESC } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent, logScreenName } from '@/platform/analytics';
import { openSettings } from '@/platform/biometric';
import { openAddress } from '@/platform/openAddress';
import { goBack } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { enrolDevice } from '@/services/session/secureLogin';
import { useAppSelector } from '@/store/rootStore';
import { configText } from '@/utils/appConfig';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { heightPer } from '@/utils/sizes';
import { useDeviceLock } from './useDeviceLock';

const goToSettings = () => {
  logAnalyticsEvent(ANALYTICS_IDS.GOTO_SETTINGS_DRELM_SECURE_CLK);
  void openSettings();
};

const learnMore = () => {
  const page = configText(CONFIG_MESSAGES_KEY.DRELM_SECURE_LINK, '');
  if (!page) return;
  logAnalyticsEvent(ANALYTICS_IDS.LEARN_MORE_DRELM_SECURE_CLK);
  void openAddress(page);
};

/** The last step of a password login: the client enables biometric login. */
function DeviceAuth() {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const { onFailureResp } = useScreen();
  const { submit } = useSubmission();
  const { isLocked, checkLock } = useDeviceLock();
  const mayLeave = !useAppSelector((state) => state.loginStore.is2FAMandatory);
  const leave = () => {
    if (mayLeave) goBack();
  };
  useBackKey(leave);
  useEffect(() => logScreenName(SCREEN_ID.DEVICE_AUTH), []);

  const enrol = async () => {
    logAnalyticsEvent(ANALYTICS_IDS.ENABLE_NOW_DRELM_SECURE_CLK);
    if (!(await checkLock())) return;
    submit(({ done, isWanted }) =>
      enrolDevice({ isWanted, onEnrolled: done(completeLogin), onFailure: done(onFailureResp) }),
    );
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.bar}>
        {mayLeave && (
          <Touchable accessibilityLabel="Close" style={styles.close} onPress={leave}>
            <Icon name="Close" size={24} color={styles.cross.color} />
          </Touchable>
        )}
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <Picture name="TwoFA" size={heightPer(22)} style={styles.picture} />
        <Text accessibilityRole="header" style={styles.title}>
          {DESC.ENABLE_DRELM_SECURE}
        </Text>
        <Text style={styles.text}>
          {DESC.DRELM_SECURE_DESC}{' '}
          <Text accessibilityRole="link" style={styles.link} onPress={learnMore}>
            {DESC.LEARN_MORE}
          </Text>
        </Text>
        {!isLocked && (
          <View style={styles.warning}>
            <Icon name="AccountBlock" size={24} color={styles.sign.color} />
            <Text style={styles.warningText}>
              {DESC.DISABLED_BIOMETRIC_MSG}
              <Text accessibilityRole="link" style={styles.link} onPress={goToSettings}>
                {DESC.SYSTEM_SETTINGS}
              </Text>
            </Text>
          </View>
        )}
      </ScrollView>
      <Footer style={{ paddingTop: 12, paddingBottom: bottom + 24 }}>
        {isLocked ? (
          <Button label={DESC.ENABLE_NOW} onPress={() => void enrol()} />
        ) : (
          <Button label={DESC.GO_TO_SETTINGS} onPress={goToSettings} />
        )}
      </Footer>
    </View>
  );
}

export const DeviceAuthScreen = screen(DeviceAuth);

const sheet = themedStyles((c) => ({
  page: { flex: 1, paddingHorizontal: '5%' },
  bar: { height: 56, alignItems: 'flex-end', justifyContent: 'center' },
  close: { width: 44, height: 44, marginRight: -10, alignItems: 'center', justifyContent: 'center' },
  cross: { color: c.DEVICEAUTH_CLOSE },
  content: { flexGrow: 1, paddingBottom: 12, gap: 16 },
  picture: { alignSelf: 'center', marginVertical: 16 },
  title: { ...TYPE.headline, color: c.LOGINID_HEADTXT },
  text: { ...TYPE.body, color: c.DEVICEAUTH_DESCTXT },
  link: { ...WEIGHT.medium, color: c.INDICATOR },
  warning: {
    flexDirection: 'row',
    gap: 12,
    padding: 16,
    borderRadius: 12,
    backgroundColor: c.DISCLAIMER_BG,
  },
  sign: { color: c.DARK_YELLOW },
  warningText: { flex: 1, ...TYPE.small, color: c.DEVICEAUTH_DESCTXT },
}));
