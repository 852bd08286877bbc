import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Icon } from '@/components/common/icons';
import { FormError } from '@/components/common/input/FormError';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { PasswordFields, usePasswords } from '@/components/common/password/PasswordFields';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { logAnalyticsEvent, logScreenName } from '@/platform/analytics';
import { placeRequest } from '@/services/api/placeRequest';
import { goTo, useParams } from '@/services/navigation';
import { acceptNewPassword } from '@/services/session/acceptLogin';
import { askForMore } from '@/services/session/askForMore';
import { completeLogin } from '@/services/session/completeLogin';
import { type ClientReply, changePasswordRequest } from '@/services/session/sessionCalls';
import { rootStore } from '@/store/rootStore';

const LABELS = [
  ['new', 'New Password'],
  ['confirm', 'Confirm Password'],
] as const;

/** Replaces an expired password, which lets the client in as a login does. */
function ResetPasswordNew() {
  const { colorPalette } = useTheme();
  const { currentPassword = '' } = useParams<'Reset password new screen'>();
  const form = usePasswords({ new: '', confirm: '' });
  const { submit, formError, setFormError } = useSubmission();
  const [accepted, setAccepted] = useState<ClientReply>();
  useFocusEffect(useCallback(() => logScreenName(SCREEN_ID.RESET_PASSWORD_NEW), []));

  const send = () => {
    if (!form.check()) return;
    submit(({ step, done, fail }) => {
      const { loginID } = rootStore.getState().loginStore;
      const password = form.passwords.new;
      logAnalyticsEvent(ANALYTICS_IDS.SUBMIT_RESET_PASSWRD, { userId: loginID });
      placeRequest(
        changePasswordRequest,
        { userID: loginID, password: currentPassword, newPwd: password },
        {
          onSuccess: step(async ({ data }) => {
            await acceptNewPassword({ loginID, password }, data);
            done(setAccepted)(data);
          }),
          onFailure: fail,
        },
      );
    });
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
        message1="Your Password has been changed successfully"
        buttonMsg="CONTINUE"
        buttonPress={() => {
          setAccepted(undefined);
          if (accepted && !askForMore(accepted)) completeLogin();
        }}
      />
    </StepPage>
  );
}

export const ResetPasswordNewScreen = screen(ResetPasswordNew);
