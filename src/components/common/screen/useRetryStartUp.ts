import { prepareApp } from '@/services/session/startApp';
import { useScreen } from './useScreen';
import type { Submission } from './useSubmission';
import { useUpdatePrompt } from './useUpdatePrompt';

/** For login forms: runs the app's start-up calls again if they failed, since the form can't be sent without them. */
export function useRetryStartUp() {
  const { onFailureResp } = useScreen();
  const offerUpdate = useUpdatePrompt();
  return ({ step, done }: Submission, onReady: () => void) => {
    // Once UPDATE has led to the store, the form is free again.
    const end = done(() => {});
    void prepareApp({
      onReady: step(onReady),
      onUpdate: step((version, skip) => offerUpdate(version, skip, end)),
      onFailure: done(onFailureResp),
    });
  };
}
