import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { FormError } from '@/components/common/input/FormError';
import { Form } from '@/components/common/keyboard/Form';
import { PasswordFields, usePasswords } from '@/components/common/password/PasswordFields';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useWrite } from '@/components/common/screen/useWrite';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { goTo } from '@/services/navigation';
import { changePassword } from '@/services/session/accountWrites';
import { rootStore } from '@/store/rootStore';

const LABELS = [
  ['old', 'Current Password'],
  ['new', 'New Password'],
  ['confirm', 'Re-type New Password'],
] as const;

/** The server may have either password, and the price feed needs the right one. */
const IN_DOUBT =
  'Your password may have been changed. Please log out and log in again, or live prices may stop.';

const toSettings = () => goTo(SCREEN_ID.SETTINGS_BASE);

function ChangePassword() {
  const form = usePasswords({ old: '', new: '', confirm: '' });
  const { send } = useWrite(changePassword);
  const [formError, setFormError] = useState('');
  useBackKey(toSettings);

  const save = () => {
    if (!form.check()) return;
    const { old: password, new: newPwd } = form.passwords;
    send(
      { userID: rootStore.getState().loginStore.loginID, password, newPwd },
      {
        shows: ['refused'],
        onDone: toSettings,
        onFailure: ({ kind, infoMsg }) =>
          setFormError({ refused: infoMsg, unknown: IN_DOUBT, notSent: '' }[kind]),
      },
    );
  };
  return (
    <>
      <NavigationHeader title={CONSTANT_VALUES.CHANGE_PASSWORD_TEXT} onLeave={toSettings} />
      <Form
        contentContainerStyle={styles.form}
        footer={<Button label="SAVE CHANGES" style={styles.save} onPress={save} />}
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
