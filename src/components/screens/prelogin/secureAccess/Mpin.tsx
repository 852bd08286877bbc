import { useState } from 'react';
import { View } from 'react-native';
import { Icon } from '@/components/common/icons';
import { FormError } from '@/components/common/input/FormError';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { useSpoken } from '@/components/common/screen/useSpoken';
import { useBiometricWord } from '@/components/common/secureAccess/biometricWord';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { goTo, useParams } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { useAppSelector } from '@/store/rootStore';
import { MPIN_LENGTH, wayBack } from './mpinRules';
import { NumPad } from './NumPad';
import { forgetMpin, toDrelmSecure, toLogin } from './openScreens';
import { TextLink } from './TextLink';
import { useMpin } from './useMpin';

/** The MPIN screen: to create an MPIN, log in with it, turn it on or off, or change it. */
function Mpin() {
  const params = useParams<'Mpin'>();
  const { fromDrelmSecure = false, changeMpin, loginStatus = false } = params;
  const { entry, formError, isCreated, changePin, erasePin, startAgain } = useMpin(params);
  const login = useAppSelector((state) => state.secureLoginStore);
  // Stored in the state, because the reply that creates the new MPIN resets this in the store.
  const [replacesOld] = useState(login.forgotMpin || changeMpin);
  const styles = useStyles(sheet);

  const leave = {
    create: startAgain,
    settings: toDrelmSecure,
    secondFactor: () => goTo(SCREEN_ID.TWO_FACTOR_AUTHENTICATION),
    app: completeLogin,
    login: toLogin,
  }[wayBack({ ...login, step: entry.step, fromDrelmSecure, loginStatus })];

  return (
    <StepPage heading={`${entry.step} MPIN`} leave={entry.step === 'Enter' ? 'close' : 'back'} onBack={leave}>
      <Dots filled={entry.digits.length} />
      <FormError text={formError} />
      {entry.step === 'Enter' && <OtherWays offersBiometric={params.fplogin === true && login.fpEnable} />}
      <View style={styles.pad}>
        <NumPad changePin={changePin} erasePin={erasePin} />
      </View>
      <MsgScreen
        visible={isCreated}
        fontVal={<Icon name="Success" size={120} color={styles.success.color} />}
        message1={`Your ${replacesOld ? 'new ' : ''}MPIN has been created successfully`}
        buttonMsg="CONTINUE"
        buttonPress={fromDrelmSecure ? toDrelmSecure : completeLogin}
      />
    </StepPage>
  );
}

export const MpinScreen = screen(Mpin);

function Dots({ filled }: { filled: number }) {
  const styles = useStyles(sheet);
  const count = `${filled} of ${MPIN_LENGTH} digits`;
  useSpoken(filled > 0 ? count : undefined, 'status');
  return (
    <View role="status" aria-label={count} style={styles.dots}>
      {Array.from({ length: MPIN_LENGTH }, (_, slot) => (
        <Icon
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place in the row
          key={slot}
          name={slot < filled ? 'MpinSelect' : 'MpinUnSelect'}
          size={20}
          color={slot < filled ? styles.filled.color : styles.empty.color}
        />
      ))}
    </View>
  );
}

function OtherWays({ offersBiometric }: { offersBiometric: boolean }) {
  const styles = useStyles(sheet);
  const isRegistered = useAppSelector((state) => state.secureLoginStore.fpRegistered);
  const isFingerprint = useBiometricWord() === FINGERPRINT_MSG.BIOMETRIC_FINGERPRINT;
  return (
    <View style={styles.ways}>
      <TextLink label="Forgot MPIN ?" onPress={forgetMpin} />
      {offersBiometric && (
        <>
          <View style={styles.separator} />
          <TextLink
            label={isFingerprint ? 'Use Fingerprint Signin' : 'Use face id Signin'}
            onPress={() => goTo(SCREEN_ID.FINGERPRINT_SCREEN, { type: isRegistered ? 'ENTER' : 'CREATE' })}
          />
        </>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  dots: { flexDirection: 'row', alignSelf: 'center', gap: 24 },
  filled: { color: c.INDICATOR },
  empty: { color: c.DISABLE },
  success: { color: c.GREEN },
  ways: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  separator: { width: 1, height: 16, backgroundColor: c.SEPERATOR_LINE },
  // Room for the toasts, which would cover the 0 key.
  pad: { marginTop: 'auto', marginBottom: 60 },
}));
