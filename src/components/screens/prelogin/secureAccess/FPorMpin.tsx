import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, Picture } from '@/components/common/icons';
import { FormError } from '@/components/common/input/FormError';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { useBiometricWord } from '@/components/common/secureAccess/biometricWord';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { deviceLockStatus } from '@/platform/biometric';
import { goTo } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { TYPE } from '@/utils/fonts';

/** After a password login, offers biometric or MPIN login for the next time. */
function FPorMpin() {
  const styles = useStyles(sheet);
  const sensor = useBiometricWord();
  const [lock, setLock] = useState('');
  useEffect(() => void deviceLockStatus().then(setLock), []);
  const isReady = lock === FINGERPRINT_MSG.READY_FOR_FINGERPRINT_LISTENER;

  return (
    <StepPage heading="Setup Secure Access" text="Choose how you want to login" onBack={completeLogin}>
      <FormError text={isReady ? '' : lock} />
      <View style={styles.options}>
        <Touchable
          disabled={!isReady}
          style={[styles.option, !isReady && styles.disabled]}
          onPress={() => goTo(SCREEN_ID.FINGERPRINT_SCREEN, { type: 'CREATE', loginStatus: true })}
        >
          {sensor === FINGERPRINT_MSG.BIOMETRIC_FACE_ID ? (
            <Picture name="FaceIDIcon" size={60} />
          ) : (
            <Icon name="FingerPrint" size={60} color={styles.accent.color} />
          )}
          <Text style={styles.label}>{sensor} Sign In</Text>
        </Touchable>
        <Text style={styles.or}>{CONSTANT_VALUES.OR_TEXT}</Text>
        <Touchable style={styles.option} onPress={() => goTo(SCREEN_ID.MPIN, { type: 'CREATE' })}>
          <Icon name="Mpin" size={60} color={styles.accent.color} />
          <Text style={styles.label}>Create MPIN</Text>
        </Touchable>
      </View>
    </StepPage>
  );
}

export const FPorMpinScreen = screen(FPorMpin);

const sheet = themedStyles((c) => ({
  options: { alignItems: 'center', gap: 16 },
  option: {
    width: '100%',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 24,
    borderRadius: 15,
    backgroundColor: c.LIGHTGREYBG,
  },
  disabled: { opacity: 0.3 },
  accent: { color: c.INDICATOR },
  label: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  or: { ...TYPE.small, color: c.SUB_TEXT },
}));
