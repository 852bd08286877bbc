import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { FormError } from '@/components/common/input/FormError';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { useBiometricWord } from '@/components/common/secureAccess/biometricWord';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { onAppStateChange } from '@/platform/appState';
import { phoneOS } from '@/platform/phoneOS';
import { goBack, goTo, useParams } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { TYPE } from '@/utils/fonts';
import { purposeOf } from './biometricRules';
import { checkTexts } from './checkTexts';
import { DrelmSecureSheet } from './DrelmSecureSheet';
import { toDrelmSecure, toLogin, toMpin } from './openScreens';
import { TextLink } from './TextLink';
import { useBiometricCheck } from './useBiometricCheck';

/** Shows the biometric prompt, and then registers biometric login, logs in, or turns it on or off. */
function Biometric() {
  const { name: route } = useRoute();
  const params = useParams<'Fingerprint Screen'>();
  const { loginStatus, fromDrelmSecure, enableDisable, comp } = params;
  const purpose = purposeOf(route, params);
  const { state, formError, isCreated, ask } = useBiometricCheck(purpose, params);
  const sensor = useBiometricWord();
  const { openPopUp } = useSheet();
  const styles = useStyles(sheet);
  useLeavingInBackground(comp);

  const isFingerprint = sensor === FINGERPRINT_MSG.BIOMETRIC_FINGERPRINT;
  const offersMpin = route === SCREEN_ID.LOGIN_VIA_F_OR_M;
  const texts = checkTexts(state, sensor, purpose === 'switch' ? enableDisable : undefined);
  return (
    <StepPage
      heading={texts.heading}
      text={isFingerprint && texts.text}
      textLines={isFingerprint ? 2 : 0}
      leave={purpose === 'enter' || offersMpin ? 'close' : 'back'}
      onBack={fromDrelmSecure ? toDrelmSecure : toLogin}
    >
      {phoneOS === 'android' && (
        <Icon name="FingerPrint" size={80} color={styles[state].color} style={styles.picture} />
      )}
      <FormError text={formError} />
      {phoneOS === 'android' && state === 'done' && <Text style={styles.status}>Completed</Text>}
      {state === 'failed' && <TextLink alarming label={CONSTANT_VALUES.TRY_AGAIN} onPress={ask} />}
      {phoneOS === 'android' && !fromDrelmSecure && (offersMpin || state === 'failed') && (
        <>
          {offersMpin && (
            <TextLink
              label={CONSTANT_VALUES.OR_TEXT}
              onPress={() => openPopUp(DrelmSecureSheet, {}, { label: 'Secure access' })}
            />
          )}
          <TextLink label={CONSTANT_VALUES.USE_MPIN_TXT} onPress={() => toMpin(params)} />
        </>
      )}
      {state === 'failed' && loginStatus && !fromDrelmSecure && (
        <View style={styles.footer}>
          <Button label="Continue" onPress={completeLogin} />
        </View>
      )}
      <MsgScreen
        visible={isCreated}
        fontVal={<Icon name="Success" size={120} color={styles.success.color} />}
        message1={`Your ${isFingerprint ? 'fingerprint' : 'face id'} has been created successfully`}
        buttonMsg="CONTINUE"
        buttonPress={completeLogin}
      />
    </StepPage>
  );
}

/** Leaves the screen when the app goes to the background, because somebody else may open it next. */
function useLeavingInBackground(opener: string | undefined): void {
  useFocusEffect(
    useCallback(
      () =>
        onAppStateChange((appState) => {
          if (appState !== 'background') return;
          if (opener === SCREEN_ID.SPLASH) goTo(SCREEN_ID.SPLASH);
          else goBack();
        }),
      [opener],
    ),
  );
}

export const BiometricScreen = screen(Biometric);

const sheet = themedStyles((c) => ({
  picture: { alignSelf: 'center' },
  waiting: { color: c.SUB_TEXT },
  failed: { color: c.TEXT_ERROR },
  done: { color: c.INDICATOR },
  status: { textAlign: 'center', ...TYPE.item, color: c.SUB_TEXT },
  footer: { marginTop: 'auto' },
  success: { color: c.GREEN },
}));
