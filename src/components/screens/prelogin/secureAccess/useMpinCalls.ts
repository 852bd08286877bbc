import { type Submission, useSubmission } from '@/components/common/screen/useSubmission';
import type { MpinParams } from '@/constants/routes';
import { CONSTANT_VALUES } from '@/constants/values';
import { placeRequest, type RequestFailure, type Response } from '@/services/api/placeRequest';
import { flagText } from '@/services/api/serverCall';
import { completeLogin } from '@/services/session/completeLogin';
import { welcomeBack } from '@/services/session/secureLogin';
import {
  advanceLoginEnable,
  advanceLoginRegistration,
  forgotMpinRequest,
  getAdvanceLoginAuth,
  type SecureLoginReply,
} from '@/services/session/sessionCalls';
import { useAppDispatch } from '@/store/rootStore';
import { forgotMpin } from '@/store/secureLoginStore';
import { toDrelmSecure } from './ways';

const MPIN = CONSTANT_VALUES.FP_OR_MPIN_MPIN;

interface MpinAnswers {
  onCreated: () => void;
  /** The old MPIN was right: now for the new one. */
  onChange: () => void;
  onBlocked: (remark: string) => void;
  onRefused: () => void;
}

/** Sends a typed MPIN to the server, for whatever the screen was opened. */
export function useMpinCalls(params: Partial<MpinParams>, answers: MpinAnswers) {
  const { fromDrelmSecure, changeMpin, enableDisableMpin } = params;
  const { submit, formError, setFormError } = useSubmission();
  const dispatch = useAppDispatch();

  const create = (mpin: string) =>
    submit((submission) => {
      const created = submission.done(answers.onCreated);
      const options = {
        onFailure: refusal(submission),
        onSuccess: () => {
          created();
          dispatch(forgotMpin(false));
        },
      };
      if (changeMpin) placeRequest(forgotMpinRequest, { mpin }, options);
      else placeRequest(advanceLoginRegistration, { authType: MPIN, mpin }, options);
    });

  const enter = (mpin: string) =>
    submit((submission) => {
      const { step, done } = submission;
      const blocked = done(answers.onBlocked);
      const proven = done(changeMpin ? answers.onChange : toDrelmSecure);
      const letIn = done(completeLogin);
      const welcome = step((reply: SecureLoginReply) => void welcomeBack(reply).then(letIn));
      const options = {
        onFailure: refusal(submission),
        onSuccess: ({ data }: Response<SecureLoginReply>) => {
          // To the server this is no failure, but it lets nobody in.
          if (data.status === CONSTANT_VALUES.MPIN_BLOCKED) {
            dispatch(forgotMpin(true));
            blocked(data.remark ?? '');
          } else if (fromDrelmSecure) proven();
          else welcome(data);
        },
      };
      if (enableDisableMpin === undefined)
        placeRequest(getAdvanceLoginAuth, { authType: MPIN, mpin }, options);
      else {
        const active = flagText(enableDisableMpin);
        placeRequest(advanceLoginEnable, { authType: MPIN, active, mpin }, options);
      }
    });

  const refusal = ({ step, fail }: Submission) =>
    step((failure: RequestFailure) => {
      answers.onRefused();
      fail(failure);
    });
  return { create, enter, formError, setFormError };
}
