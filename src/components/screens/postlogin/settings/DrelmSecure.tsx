import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { SwitchAnimation } from '@/components/common/input/SwitchAnimation';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { openAppSettings } from '@/platform/appSettings';
import { onAppStateChange } from '@/platform/appState';
import { goTo } from '@/services/navigation';
import { getNotificationStatus } from '@/services/notifications/notifications';
import { TYPE } from '@/utils/fonts';

const toSettings = () => goTo(SCREEN_ID.SETTINGS_BASE);

/** Shows whether notifications are allowed. Only the phone's settings can change that. */
function DrelmSecure() {
  const styles = useStyles(sheet);
  const { holdLoader } = useScreen();
  const [notificationEnabled, setNotificationEnabled] = useState(false);
  useBackKey(toSettings);

  useFocusEffect(
    useCallback(() => {
      const check = async () => {
        const releaseLoader = holdLoader();
        setNotificationEnabled(await getNotificationStatus());
        releaseLoader();
      };
      void check();
      return onAppStateChange((state) => {
        if (state === 'active') void check();
      });
    }, [holdLoader]),
  );

  return (
    <>
      <NavigationHeader title="Drelm Secure" onLeave={toSettings} />
      <View style={styles.row}>
        <Text style={styles.label}>Notification</Text>
        <SwitchAnimation
          switchColor
          label="Notification"
          switchValue={notificationEnabled}
          changeValue={() => void openAppSettings()}
        />
      </View>
    </>
  );
}

export const DrelmSecureScreen = screen(DrelmSecure);

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    marginHorizontal: '5%',
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  label: { ...TYPE.body, color: c.HEADER_TEXT },
}));
