import { StyleSheet } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { FormError } from '@/components/common/input/FormError';
import { Form } from '@/components/common/keyboard/Form';
import { PasswordFields, usePasswords } from '@/components/common/password/PasswordFields';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { placeRequest } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { changePasswordRequest } from '@/services/session/sessionCalls';
import { streamingManager } from '@/services/streaming/manager';
import { changeUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';

const LABELS = [
  ['old', 'Current Password'],
  ['new', 'New Password'],
  ['confirm', 'Re-type New Password'],
] as const;

const toSettings = () => goTo(SCREEN_ID.SETTINGS_BASE);

function ChangePassword() {
  const form = usePasswords({ old: '', new: '', confirm: '' });
  const { submit, formError, setFormError } = useSubmission();
  useBackKey(toSettings);

  const save = () => {
    if (!form.check()) return;
    submit(({ done, fail }) => {
      const { loginID } = rootStore.getState().loginStore;
      const { old, new: newPwd } = form.passwords;
      placeRequest(
        changePasswordRequest,
        { userID: loginID, password: old, newPwd },
        {
          // The password has changed, whether or not the client is still here: the feed needs the new one.
          onSuccess: async ({ data }) => {
            await changeUser({ USERNAME: data.userName, LOGINID: loginID }, newPwd);
            streamingManager.stop();
            streamingManager.start(data.broadcastInfo?.ip, data.broadcastInfo?.port);
            done(() => goTo(SCREEN_ID.SETTINGS_BASE, { settingsMsg: ALERT_MESSAGES.PASSWORD_UPDATED }))();
          },
          onFailure: (failure) => {
            setFormError('');
            fail(failure);
          },
        },
      );
    });
  };
  return (
    <>
      <NavigationHeader title={CONSTANT_VALUES.CHANGE_PASSWORD_TEXT} onLeave={toSettings} />
      <Form
        contentContainerStyle={styles.form}
        foot={<Button label="SAVE CHANGES" style={styles.save} onPress={save} />}
      >
        <PasswordFields labels={LABELS} form={form} onDone={save} />
        <FormError text={formError} />
      </Form>
    </>
  );
}

export const ChangePasswordScreen = screen(ChangePassword);

const styles = StyleSheet.create({
  form: { paddingTop: 16, paddingHorizontal: '5%' },
  save: { marginTop: 8, marginBottom: 24, marginHorizontal: '5%' },
});
