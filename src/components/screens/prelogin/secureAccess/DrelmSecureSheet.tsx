import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { useBiometricWord } from '@/components/common/secureAccess/biometricWord';
import { SecureSheet } from '@/components/common/secureAccess/SecureSheet';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { useAppSelector } from '@/store/rootStore';
import { drelmSecureWords, type SecureSheetData } from './drelmSecureWords';
import { forgetMpin, toLogin } from './openScreens';
import { TextLink } from './TextLink';

/** A sheet that explains why biometric or MPIN login isn't possible, with the other options. */
export function DrelmSecureSheet(data: SecureSheetData) {
  const { closePopUp } = useSheet();
  const sensor = useBiometricWord();
  const login = useAppSelector((state) => state.secureLoginStore);
  const { words, button, leadsTo } = drelmSecureWords({ ...data, ...login, sensor });

  const leadOn = () => {
    closePopUp();
    if (leadsTo === 'mpin') goTo(SCREEN_ID.MPIN, { type: 'ENTER', fplogin: false });
    else if (leadsTo === 'app') completeLogin();
    else toLogin();
  };
  const forget = () => {
    closePopUp();
    forgetMpin();
  };

  return (
    <SecureSheet words={words}>
      <Button label={button} onPress={leadOn} />
      {login.mpinRegistered && (
        <View style={{ marginTop: 8 }}>
          <TextLink label="Forgot MPIN?" onPress={forget} />
        </View>
      )}
    </SecureSheet>
  );
}
