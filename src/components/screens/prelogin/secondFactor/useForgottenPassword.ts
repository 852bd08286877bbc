import { useRetryStartUp } from '@/components/common/screen/useRetryStartUp';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useWrite } from '@/components/common/screen/useWrite';
import { useParams } from '@/services/navigation';
import { askForNewPassword } from '@/services/session/accountWrites';
import { isPrepared } from '@/services/session/startApp';

/** Checks the client's identity, and makes the server send a new password. */
export function useForgottenPassword(onSent: () => void) {
  const { userID = '' } = useParams<'Twofactorauthentication'>();
  const { submit, ...form } = useSubmission();
  const repeatStart = useRetryStartUp();
  const { send } = useWrite(askForNewPassword);

  const ask = (proof: { phoneNo: string; pan: string }) => {
    const sendProof = () =>
      send(
        { userID, ...proof },
        {
          shows: ['done', 'refused'],
          onDone: onSent,
          onFailure: ({ kind, infoMsg }) => form.setFormError(kind === 'refused' ? infoMsg : ''),
        },
      );
    if (isPrepared()) sendProof();
    else submit((submission) => repeatStart(submission, submission.done(sendProof)));
  };

  return { ask, ...form };
}
