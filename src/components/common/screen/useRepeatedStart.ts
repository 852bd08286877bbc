import { prepareApp } from '@/services/session/startApp';
import { useScreen } from './useScreen';
import type { Submission } from './useSubmission';
import { useUpdatePrompt } from './useUpdatePrompt';

/** Does the start-up again for a form that can't be sent without it. */
export function useRepeatedStart() {
  const { closeAlertBox, onFailureResp } = useScreen();
  const offerUpdate = useUpdatePrompt();
  return ({ step, done }: Submission, onReady: () => void) =>
    void prepareApp({
      onReady: step(onReady),
      onUpdate: step((version, skip) => offerUpdate(version, skip, done(closeAlertBox))),
      onFailure: done(onFailureResp),
    });
}
