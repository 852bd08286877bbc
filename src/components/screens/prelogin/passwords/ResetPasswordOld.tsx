/*
 * Takes the current password and hands it to the screen for the new one as a navigation parameter.
 * It isn't verified here: a wrong password can only come to light when that screen sends both.
 */
import { useState } from 'react';
import { FloatingLabel } from '@/components/common/input/FloatingLabel';
import { StepPage } from '@/components/common/screen/StepPage';
import { screen } from '@/components/common/screen/screen';
import { SCREEN_ID } from '@/constants/screens';
import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { CONSTANT_VALUES } from '@/constants/values';
import { goBack, goTo } from '@/services/navigation';

/** Asks for the old password. */
function ResetPasswordOld() {
  const [password, setPassword] = useState('');
  return (
    <StepPage
      heading={CONSTANT_VALUES.CHANGE_PASSWORD_TEXT}
      text={'Enter\u00a0your\u00a0current\u00a0password\u00a0to\u00a0continue'}
      onBack={goBack}
    >
      <FloatingLabel
        secure
        label={'Current\u00a0Password'}
        value={password}
        change={setPassword}
        maxLength={NUMERIC_CONSTANTS.MAX_PASSWORD_LENGTH}
        returnKeyType="next"
        onSubmitEditing={() => {
          // Submitting an empty field does nothing and shows no message, so the next screen never
          // gets an empty password from here.
          if (password) goTo(SCREEN_ID.RESET_PASSWORD_NEW, { currentPassword: password });
        }}
      />
    </StepPage>
  );
}

export const ResetPasswordOldScreen = screen(ResetPasswordOld);
