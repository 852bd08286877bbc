/*
 * Takes a login ID and passes it to the second factor screen as a parameter, together with the
 * type that makes that screen ask for a mobile number or PAN. Nothing is sent to the server from
 * here, so an unknown ID isn't noticed at this step.
 */
import { useEffect, useState } from 'react';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { FormError } from '@/components/common/input/FormError';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { logAnalyticsEvent, logScreenName } from '@/platform/analytics';
import { goBack, goTo } from '@/services/navigation';

/** Asks for the login ID. The second factor is the next step. */
function ForgotPassword() {
  const [loginID, setLoginID] = useState('');
  const [error, setError] = useState('');
  useEffect(() => logScreenName(SCREEN_ID.FORGOT_PASSWORD), []);

  const submit = () => {
    // Only an empty field is stopped. Any other text, even a single space, goes on to the next
    // step.
    if (loginID === '') {
      setError('Login ID cannot be blank');
      return;
    }
    logAnalyticsEvent(ANALYTICS_IDS.SUBMIT_FRGT_PASSWRD, { userId: loginID });
    goTo(SCREEN_ID.TWO_FACTOR_AUTHENTICATION, { type: 'FORGOTPASSWORD', userID: loginID });
  };
  return (
    <StepPage heading="Enter Your Login ID" onBack={goBack}>
      <AnimatedTextInput
        autoFocus
        accessibilityLabel="Login ID"
        placeholder="Please enter your login id"
        autoCapitalize="characters"
        maxLength={NUMERIC_CONSTANTS.MAX_LOGIN_ID_LENGTH}
        returnKeyType="done"
        value={loginID}
        errorFlag={error !== ''}
        onChangeText={(text) => {
          // The error belongs to the last submit, so the first keystroke after it removes both the
          // message and the mark on the field.
          setError('');
          setLoginID(text);
        }}
        onSubmitEditing={submit}
      />
      <FormError text={error} />
    </StepPage>
  );
}

export const ForgotPasswordScreen = screen(ForgotPassword);
