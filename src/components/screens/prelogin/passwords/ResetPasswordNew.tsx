/*
 * Sends the old password, which the previous screen passed on as a parameter, together with the
 * new one. The server's reply is kept in `accepted`, which also makes the success message visible.
 * Only when the client presses CONTINUE is the reply used, either to open a further step or to
 * complete the login.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Icon } from '@/components/common/icons';
import { FormError } from '@/components/common/input/FormError';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { PasswordFields, usePasswords } from '@/components/common/password/PasswordFields';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { logAnalyticsEvent, logScreenName } from '@/platform/analytics';
import { goTo, useParams } from '@/services/navigation';
import { PASSWORD_CHANGED, replaceExpiredPassword } from '@/services/session/accountWrites';
import { completeLogin } from '@/services/session/completeLogin';
import { openNextStep } from '@/services/session/openNextStep';
import type { ClientReply } from '@/services/session/sessionCalls';
import { rootStore } from '@/store/rootStore';

const LABELS = [
  ['new', 'New Password'],
  ['confirm', 'Confirm Password'],
] as const;

/** Replaces an expired password, which also logs the client in. */
function ResetPasswordNew() {
  const { colorPalette } = useTheme();
  // The screen can be opened without the parameter. An empty password is then sent, and it is up
  // to the server to answer.
  const { currentPassword = '' } = useParams<'Reset password new screen'>();
  const form = usePasswords({ new: '', confirm: '' });
  const replacement = useWrite(replaceExpiredPassword);
  const [formError, setFormError] = useState('');
  // Set from a successful reply until CONTINUE is pressed. `openNextStep` needs the reply itself,
  // so a plain flag wouldn't do.
  const [accepted, setAccepted] = useState<ClientReply>();
  useFocusEffect(useCallback(() => logScreenName(SCREEN_ID.RESET_PASSWORD_NEW), []));

  const send = () => {
    if (!form.check()) return;
    // Read from the store at the moment of sending, so the component doesn't render again when the
    // login state changes.
    const { loginID } = rootStore.getState().loginStore;
    const isSent = replacement.send(
      { userID: loginID, password: currentPassword, newPwd: form.passwords.new },
      {
        shows: ['done', 'refused'],
        onDone: ({ data }) => setAccepted(data),
        // Only a refusal puts its message under the fields. Any other failure clears what an
        // earlier refusal has left there.
        onFailure: ({ kind, infoMsg }) => setFormError(kind === 'refused' ? infoMsg : ''),
      },
    );
    // `send` tells whether the request went out, so an attempt that wasn't sent isn't counted.
    if (isSent) logAnalyticsEvent(ANALYTICS_IDS.SUBMIT_RESET_PASSWRD, { userId: loginID });
  };
  return (
    <StepPage
      heading={CONSTANT_VALUES.RESET_PASSWORD_TEXT}
      text="Enter your New password and confirm the same"
      onBack={() => goTo(SCREEN_ID.LOGIN)}
    >
      <PasswordFields labels={LABELS} form={form} onType={() => setFormError('')} onDone={send} />
      <FormError text={formError} />
      <MsgScreen
        visible={accepted !== undefined}
        fontVal={<Icon name="Success" size={120} color={colorPalette.GREEN} />}
        message1={PASSWORD_CHANGED}
        buttonMsg="CONTINUE"
        buttonPress={() => {
          // This hides the message, but `accepted` in this closure still holds the reply, so the
          // next line can use it.
          setAccepted(undefined);
          // The login is completed only if `openNextStep` reports that it has opened nothing.
          if (accepted && !openNextStep(accepted)) completeLogin();
        }}
      />
    </StepPage>
  );
}

export const ResetPasswordNewScreen = screen(ResetPasswordNew);
