import { useRepeatedStart } from '@/components/common/screen/useRepeatedStart';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { placeRequest } from '@/services/api/placeRequest';
import { useParams } from '@/services/navigation';
import { forgotPasswordRequest } from '@/services/session/sessionCalls';
import { isPrepared } from '@/services/session/startApp';

/** Has the server send a new password to whoever proves to be the client. */
export function useForgottenPassword(onSent: () => void) {
  const { userID = '' } = useParams<'Twofactorauthentication'>();
  const { submit, ...form } = useSubmission();
  const repeatStart = useRepeatedStart();

  const ask = (proof: { phoneNo: string; pan: string }) =>
    submit((submission) => {
      const onSuccess = submission.done(onSent);
      const send = () =>
        placeRequest(forgotPasswordRequest, { userID, ...proof }, { onSuccess, onFailure: submission.fail });
      if (isPrepared()) send();
      else repeatStart(submission, send);
    });

  return { ask, ...form };
}
