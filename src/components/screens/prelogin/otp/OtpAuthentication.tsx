/*
 * Requests a one-time password when the screen gains focus, takes its four digits and, once they
 * are accepted, checks the device's security to choose between completing the login and the device
 * lock screen. Requests and checks both run through `submit`, which hands them the wrappers for
 * their callbacks. The digits are kept twice: `code` is drawn, and `typed` is read by callbacks
 * that may run before or long after a render, so both have to change together through `show`. The
 * wait for a resend is set back before a request and starts to run only when it has succeeded.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import type { TextInputRef } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { FormError } from '@/components/common/input/FormError';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent, logScreenName } from '@/platform/analytics';
import { onAppStateChange } from '@/platform/appState';
import { dismissKeyboard } from '@/platform/keyboard';
import { phoneOS } from '@/platform/phoneOS';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { goTo, useParams } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { checkDeviceSecurity, type DeviceSecurity } from '@/services/session/secureLogin';
import { type AdvanceLoginDetails, generateOtp, twoFactorRequest } from '@/services/session/sessionCalls';
import { rootStore } from '@/store/rootStore';
import { fpRegistered } from '@/store/secureLoginStore';
import { TYPE } from '@/utils/fonts';
import { CodeInput } from './CodeInput';
import { CODE_LENGTH } from './oneTimeCode';
import { useResendWait } from './useResendWait';

/** An iPhone's number pad has no key that closes it, so it closes with the last digit. A tap on the boxes opens it. */
const CLOSES_KEYBOARD = phoneOS === 'ios';

/** The screen for the one-time password. */
function OtpAuthentication() {
  const styles = useStyles(sheet);
  const { phoneNumber } = useParams<'OTP Authentication'>();
  const { submit, formError, setFormError } = useSubmission();
  const { left, reset, begin, end } = useResendWait();
  const [code, setCode] = useState('');
  const input = useRef<TextInputRef>(null);
  const acceptedCode = useRef('');
  /** The client can type while a code is checked. The newest code is sent after the answer. */
  const typed = useRef('');
  const show = useCallback((digits: string) => {
    typed.current = digits;
    setCode(digits);
  }, []);

  // Reads the digits from the ref, because `change` calls this right after `show`, when `code`
  // still holds the old value. It has a name so that the failure handler can start it again.
  const check = useCallback(
    function checkTyped() {
      const token = typed.current;
      // The done key and the call after a resend can come here with too few digits, which is no
      // error.
      if (token.length < CODE_LENGTH) return;
      submit(({ step, done, fail, isWanted }) => {
        if (CLOSES_KEYBOARD) dismissKeyboard();
        const accepted = () => {
          acceptedCode.current = token;
          checkDeviceSecurity({ onChecked: done(enter), onFailure: fail, handlesExpiry: true });
        };
        // A code is only valid once. If the call after it has failed, only that is repeated.
        if (token === acceptedCode.current) {
          accepted();
          return;
        }
        const onFailure = (failure: RequestFailure) => {
          // If 0491 is refused after the client has already changed it to 0492, the refusal says
          // nothing about the digits on the screen. They are checked instead of showing the
          // failure.
          if (typed.current === token) fail(failure);
          else done(checkTyped)();
        };
        logAnalyticsEvent(ANALYTICS_IDS.SUMBIT_OTP);
        placeRequest(twoFactorRequest, { token }, { isWanted, onSuccess: step(accepted), onFailure });
      });
    },
    [submit],
  );

  const requestCode = useCallback(() => {
    submit(({ step, done, fail, isWanted }) => {
      logScreenName(SCREEN_ID.OTP_AUTH);
      show('');
      // This also stops a countdown that is still running. `begin` only replaces the function that
      // stops it, so without this step two timers would set `left` in turn.
      reset();
      // Digits can be typed while the request is under way, so a code that is complete by now is
      // checked here.
      const onSuccess = done(() => {
        begin();
        input.current?.focus();
        check();
      });
      const onFailure = step((failure: RequestFailure) => {
        // `reset` has put the full time on the button, which disables it. Setting the wait to 0
        // lets the client try again at once.
        end();
        fail(failure);
      });
      placeRequest(generateOtp, {}, { isWanted, onSuccess, onFailure });
    });
  }, [submit, show, check, reset, begin, end]);

  // The effect runs again when `requestCode` changes, not only on focus. Its dependencies have to
  // stay stable, or a mere render would request another code.
  useFocusEffect(
    useCallback(() => {
      requestCode();
      // When the client looks up the code in another app, the keyboard closes but the field keeps its focus.
      return onAppStateChange((state) => {
        // With all digits in, the keyboard was closed on purpose and stays closed.
        const isClosed = CLOSES_KEYBOARD && typed.current.length === CODE_LENGTH;
        if (state !== 'active' || isClosed) return;
        // Focusing a field that already has the focus doesn't bring the keyboard back, so it loses
        // the focus first.
        input.current?.blur();
        input.current?.focus();
      });
    }, [requestCode]),
  );

  // Ignored input comes back as the old code: a 7 typed after 0491 gives 0491 again. Comparing the
  // two keeps a refused code from being sent once more by such a keystroke.
  const change = (changed: string) => {
    show(changed);
    if (changed.length < code.length) setFormError('');
    if (changed !== code) check();
  };

  return (
    <StepPage
      heading="OTP Verification"
      text={`Verification code sent to ${phoneNumber}\nand E-mail`}
      onBack={() => goTo(SCREEN_ID.LOGIN)}
    >
      <CodeInput ref={input} code={code} wrong={formError !== ''} onChange={change} onDone={check} />
      <FormError text={formError} />
      <Touchable disabled={left > 0} style={styles.resend} onPress={requestCode}>
        <Text style={[styles.resendText, left > 0 && styles.waiting]}>{`Resend OTP  ${left || ''}`}</Text>
      </Touchable>
    </StepPage>
  );
}

/**
 * Only a 'secured' device completes the login here. Otherwise the fingerprint flag is dispatched
 * before the navigation, so that it is in the store when the next screen renders.
 */
function enter(security: DeviceSecurity, { fingerprintRegistered }: AdvanceLoginDetails): void {
  if (security === 'secured') {
    completeLogin();
    return;
  }
  if (fingerprintRegistered === 'true') rootStore.dispatch(fpRegistered());
  goTo(SCREEN_ID.DEVICE_AUTH);
}

export const OtpAuthenticationScreen = screen(OtpAuthentication);

const sheet = themedStyles((c) => ({
  resend: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  resendText: { textAlign: 'center', ...TYPE.bodyStrong, fontVariant: ['tabular-nums'], color: c.RESNDTXT },
  waiting: { color: c.DISABLED_TXT },
}));
