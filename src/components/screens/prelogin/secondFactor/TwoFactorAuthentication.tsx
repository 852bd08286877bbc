/*
 * Shows one of two forms, depending on the `type` parameter: the second factor of a login, or the
 * proof needed to have a forgotten password replaced. Both offer two tabs, and a hook for each
 * form does the sending and holds the error. The inputs validate their own text and report to the
 * form through `endSubmit` and `setErrorMessage`.
 */
import { useEffect, useState } from 'react';
import { FormError } from '@/components/common/input/FormError';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { TwoTabs } from '@/components/common/tabs/TwoTabs';
import { SCREEN_ID } from '@/constants/screens';
import { logScreenName } from '@/platform/analytics';
import { goTo, useParams } from '@/services/navigation';
import { PASSWORD_SENT } from '@/services/session/accountWrites';
import { BirthDateInput } from './BirthDateInput';
import { ProofInput } from './ProofInput';
import { MOBILE_NUMBER, PAN } from './proofs';
import { useForgottenPassword } from './useForgottenPassword';
import { useSecondFactor } from './useSecondFactor';

const toLogin = () => goTo(SCREEN_ID.LOGIN);

/** The second factor, after the password or instead of a forgotten one. */
function TwoFactorAuthentication() {
  const { type } = useParams<'Twofactorauthentication'>();
  useEffect(() => logScreenName(SCREEN_ID.TWO_FACTOR_AUTHENTICATION), []);
  // The forms are separate components because each calls its own hook, and hooks can't be called
  // conditionally within one component.
  return type === 'FORGOTPASSWORD' ? <ForgottenPassword /> : <SecondFactor titled={type === 'AUTH'} />;
}

export const TwoFactorAuthenticationScreen = screen(TwoFactorAuthentication);

/**
 * Only the type 'AUTH' gets a heading and text. Any other type that lands here shows the same tabs
 * without them.
 */
function SecondFactor({ titled }: { titled: boolean }) {
  const { check, formError, setFormError } = useSecondFactor();
  // Both tabs share these callbacks and a single error line, so a change of tab clears the
  // message. Otherwise an error about the date would stand under the PAN.
  const form = { endSubmit: check, setErrorMessage: setFormError };
  return (
    <StepPage
      heading={titled ? 'Two Factor Authentication' : ''}
      text={titled && 'Use two level authentication for secure access to your account'}
      onBack={toLogin}
    >
      <TwoTabs
        onPress={() => setFormError('')}
        tabs={[
          { label: 'Date of Birth', panel: (shown) => <BirthDateInput shown={shown} {...form} /> },
          { label: 'PAN Number', panel: (shown) => <ProofInput proof={PAN} shown={shown} {...form} /> },
        ]}
      />
      <FormError text={formError} />
    </StepPage>
  );
}

function ForgottenPassword() {
  const [sent, setSent] = useState(false);
  // The callback only opens the message. The client leaves the screen by pressing OK there.
  const { ask, formError, setFormError } = useForgottenPassword(() => setSent(true));
  // `ask` takes both fields, so the one that isn't used is left blank. On the PAN tab, `name` is
  // 'pan': the text overwrites that blank, and `phoneNo` stays ''.
  const input = (shown: boolean, proof: typeof PAN, name: 'phoneNo' | 'pan') => (
    <ProofInput
      proof={proof}
      shown={shown}
      setErrorMessage={setFormError}
      endSubmit={(text) => ask({ phoneNo: '', pan: '', [name]: text })}
    />
  );
  return (
    <StepPage
      heading="Validate Mobile number/PAN"
      text="Enter your Mobile or PAN number to verify your identity"
      onBack={toLogin}
    >
      <TwoTabs
        onPress={() => setFormError('')}
        tabs={[
          { label: 'Mobile Number', panel: (shown) => input(shown, MOBILE_NUMBER, 'phoneNo') },
          { label: 'PAN Number', panel: (shown) => input(shown, PAN, 'pan') },
        ]}
      />
      <FormError text={formError} />
      <MsgScreen
        visible={sent}
        heading="Password Sent"
        message1={PASSWORD_SENT}
        buttonMsg="OK"
        buttonPress={() => {
          // The message is closed before leaving, so that it isn't still open if this screen stays
          // mounted and is shown again.
          setSent(false);
          toLogin();
        }}
      />
    </StepPage>
  );
}
