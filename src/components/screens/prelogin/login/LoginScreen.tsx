/*
 * Draws the login form and ties together the two ways in, by password and by biometrics. What the
 * client types lives here as state; `fieldErrors` checks it before `usePasswordLogin` sends it,
 * and `useBiometricLogin` compares the typed ID with the known one to decide on its button. Both
 * hooks work through the one `form`, whose error text is shown above the buttons.
 * `useLoginMessage` feeds back into this state: it fills in the ID of an ended session and reports
 * a failed start-up, which the password login then repeats first.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { FloatingLabel } from '@/components/common/input/FloatingLabel';
import { FormError } from '@/components/common/input/FormError';
import { Form } from '@/components/common/keyboard/Form';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useUntoldWrites } from '@/components/common/screen/useUntoldWrites';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { NUMERIC_CONSTANTS, VALIDATIONS } from '@/constants/validations';
import { logAnalyticsEvent, logScreenName } from '@/platform/analytics';
import { biometricType } from '@/platform/biometric';
import { dismissKeyboard } from '@/platform/keyboard';
import { goTo } from '@/services/navigation';
import { exitLogout } from '@/services/session/exitLogout';
import { APP_VERSION } from '@/services/session/registration';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { useAppDispatch, useAppSelector } from '@/store/rootStore';
import { biometricTypeCheckSave } from '@/store/secureLoginStore';
import { TYPE } from '@/utils/fonts';
import { heightPer } from '@/utils/sizes';
import { fieldErrors, NO_ERRORS } from './loginRules';
import { OtherLogins } from './OtherLogins';
import { useBiometricLogin } from './useBiometricLogin';
import { useLoginMessage } from './useLoginMessage';
import { usePasswordLogin } from './usePasswordLogin';

function Login() {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const { showAlertBox } = useScreen();
  const [loginID, setLoginID] = useState('');
  const [password, setPassword] = useState('');
  const [errors, setErrors] = useState(NO_ERRORS);
  /** After "Forgot MPIN", the client must log in with the password. */
  const forgotMpin = useAppSelector((state) => state.secureLoginStore.forgotMpin);

  useUntoldWrites(loginID, false);
  /** Shared by all kinds of login, so that only one runs at a time. */
  const form = useSubmission();
  const { formError, setFormError } = form;
  const biometric = useBiometricLogin(form.submit, loginID);
  // The setter is taken out because `biometric` is a new object on each render. As a dependency,
  // that object would change the callback below each time and make the focus effect in
  // `useLoginMessage` run again.
  const { setOffered } = biometric;
  const { startFailed } = useLoginMessage(
    useCallback(
      (lastLoginID: string) => {
        setLoginID(lastLoginID);
        // After an ended session the biometric button is withdrawn, even though the ID just filled
        // in may be the known one.
        setOffered(false);
      },
      [setOffered],
    ),
  );
  // A password login can end in the biometric prompt: `onSecured` is the same `askPhone` that the
  // biometric button calls.
  const login = usePasswordLogin(form, {
    startFailed,
    onSessionChanged: () => setOffered(false),
    onSecured: biometric.askPhone,
  });

  useEffect(() => {
    void biometricType().then((type) => type && dispatch(biometricTypeCheckSave(type)));
    // The stored user arrives later than the first render, so it fills the field only if that is
    // still empty. With "ASHA" already typed, "ASHA" stays.
    void currentUser().then((user) => user && setLoginID((typed) => typed || user.LOGINID));
  }, [dispatch]);

  // Runs each time the screen gains focus, so a password typed before going to another screen
  // isn't there on return. The login ID is kept.
  useFocusEffect(
    useCallback(() => {
      logScreenName(SCREEN_ID.LOGIN);
      setPassword('');
      setErrors(NO_ERRORS);
      setFormError('');
    }, [setFormError]),
  );
  // The back key only asks; `exitLogout` runs when EXIT is pressed.
  useBackKey(() => showAlertBox({ text: 'Do you want to exit App ?', button: 'EXIT', onPress: exitLogout }));

  const typeLoginID = (text: string) => {
    // After "Forgot MPIN" the ID is fixed: the field ignores typing, and the other logins are
    // hidden further down.
    if (forgotMpin) return;
    // Spaces are dropped anywhere in the text, so "AS HA" becomes "ASHA". Only this field's error
    // is cleared; one at the password stays until that is edited.
    setLoginID(text.replaceAll(' ', ''));
    setErrors({ ...errors, loginID: '' });
    setFormError('');
  };
  const typePassword = (text: string) => {
    // A text that fails the pattern is ignored as a whole, so the field keeps its last accepted
    // value.
    if (!VALIDATIONS.PASSWORD_VALIDATION.test(text)) return;
    setPassword(text);
    setErrors({ ...errors, password: '' });
    setFormError('');
  };
  const submit = () => {
    dismissKeyboard();
    const found = fieldErrors(loginID, password);
    setErrors(found);
    // Compares by identity, not by content: `fieldErrors` returns the `NO_ERRORS` object itself
    // for a valid form. If it returned an equal copy, no login would be sent.
    if (found === NO_ERRORS) login({ loginID, password });
  };
  const forgotPassword = () => {
    logAnalyticsEvent(ANALYTICS_IDS.FRGT_PSWRD_CLK);
    goTo(SCREEN_ID.FORGOT_PASSWORD);
  };

  return (
    <Form
      contentContainerStyle={[styles.page, { paddingTop: top + heightPer(8), paddingBottom: bottom + 16 }]}
    >
      <Picture name="DrelmIcon" width={200} height={32} style={styles.logo} />
      <FloatingLabel
        label="Login ID"
        value={loginID}
        change={typeLoginID}
        maxLength={NUMERIC_CONSTANTS.MAX_LOGIN_ID_LENGTH}
        capitalize
        error={errors.loginID}
        onFocus={() => setFormError('')}
      />
      <FloatingLabel
        secure
        label="Password"
        value={password}
        change={typePassword}
        maxLength={NUMERIC_CONSTANTS.MAX_PASSWORD_LENGTH}
        returnKeyType="done"
        error={errors.password}
        besideError={
          <Touchable style={styles.forgot} onPress={forgotPassword}>
            <Text style={styles.forgotText}>FORGOT PASSWORD</Text>
          </Touchable>
        }
        onFocus={() => setFormError('')}
        onSubmitEditing={submit}
      />
      <FormError text={formError} />
      <View style={styles.footer}>
        <Button label="LOGIN" onPress={submit} />
        {!forgotMpin && <OtherLogins onBiometricLogin={biometric.offered ? biometric.askPhone : undefined} />}
      </View>
      <Text style={styles.version}>v {APP_VERSION}</Text>
    </Form>
  );
}

export const LoginScreen = screen(Login);

/**
 * `flexGrow` lets the page fill the height of the form, and the automatic top margin of `version`
 * takes up what is left, so the version sits at the bottom when the content is short.
 */
const sheet = themedStyles((c) => ({
  page: { flexGrow: 1, paddingHorizontal: '5%' },
  logo: { marginBottom: 40 },
  // As high as an error of two lines next to it, so that the buttons don't move.
  forgot: { minHeight: 44, marginBottom: -8, paddingTop: 4 },
  forgotText: { ...TYPE.captionStrong, color: c.INDICATOR },
  footer: { gap: 16 },
  version: { marginTop: 'auto', paddingTop: 24, textAlign: 'center', ...TYPE.caption, color: c.SUB_TEXT },
}));
