import { useSubmission } from '@/components/common/screen/useSubmission';
import { useWrite } from '@/components/common/screen/useWrite';
import { CONSTANT_VALUES } from '@/constants/values';
import { placeRequest } from '@/services/api/placeRequest';
import { flagText } from '@/services/api/serverCall';
import type { WriteFailure } from '@/services/api/serverWrite';
import type { MpinParams } from '@/services/routes';
import { createMpin, replaceMpin, switchSecureLogin } from '@/services/session/accountWrites';
import { completeLogin } from '@/services/session/completeLogin';
import { startSecureSession, unlessInDoubt } from '@/services/session/secureLogin';
import { getAdvanceLoginAuth, type SecureLoginReply } from '@/services/session/sessionCalls';
import { useAppDispatch } from '@/store/rootStore';
import { forgotMpin } from '@/store/secureLoginStore';
import { toDrelmSecure } from './openScreens';

const MPIN = CONSTANT_VALUES.FP_OR_MPIN_MPIN;

/** The server reports a success, but the client isn't logged in. */
const isBlocked = ({ status }: SecureLoginReply) => status === CONSTANT_VALUES.MPIN_BLOCKED;

interface MpinAnswers {
  onCreated: () => void;
  /** Called when the old MPIN was right, and the client can enter the new one. */
  onChange: () => void;
  onBlocked: (remark: string) => void;
  onRefused: () => void;
}

/** Sends the MPIN to the server. The call depends on why the screen was opened. */
export function useMpinCalls(params: Partial<MpinParams>, answers: MpinAnswers) {
  const { fromDrelmSecure, changeMpin, enableDisableMpin } = params;
  const { submit, formError, setFormError } = useSubmission();
  const dispatch = useAppDispatch();
  const creation = useWrite(createMpin);
  const replacement = useWrite(replaceMpin);
  const switching = useWrite(switchSecureLogin);

  const shown = {
    shows: ['done', 'refused'],
    onFailure: ({ kind, infoMsg }: WriteFailure) => {
      answers.onRefused();
      setFormError(kind === 'refused' ? infoMsg : '');
    },
  } as const;

  const create = (mpin: string) => {
    const handlers = { ...shown, onDone: answers.onCreated };
    if (changeMpin) replacement.send({ mpin }, handlers);
    else creation.send({ authType: MPIN, mpin }, handlers);
  };

  const turn = (mpin: string, on: boolean) =>
    switching.send(
      { authType: MPIN, active: flagText(on), mpin },
      {
        ...shown,
        onDone: ({ data }) => (isBlocked(data) ? answers.onBlocked(data.remark ?? '') : toDrelmSecure()),
      },
    );

  const prove = (mpin: string) =>
    submit(({ step, done, fail, isWanted }) => {
      const blocked = done(answers.onBlocked);
      const proven = done(changeMpin ? answers.onChange : toDrelmSecure);
      const letIn = done(completeLogin);
      const welcome = step((reply: SecureLoginReply) => void startSecureSession(reply).then(letIn));
      placeRequest(
        getAdvanceLoginAuth,
        { authType: MPIN, mpin },
        {
          isWanted: unlessInDoubt(isWanted),
          onFailure: step((failure) => {
            answers.onRefused();
            fail(failure);
          }),
          onSuccess: ({ data }) => {
            if (isBlocked(data)) {
              dispatch(forgotMpin(true));
              blocked(data.remark ?? '');
            } else if (fromDrelmSecure) proven();
            else welcome(data);
          },
        },
      );
    });

  const enter = (mpin: string) =>
    enableDisableMpin === undefined ? prove(mpin) : turn(mpin, enableDisableMpin);
  return { create, enter, formError, setFormError };
}
