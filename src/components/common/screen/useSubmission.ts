import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { RequestFailure } from '@/services/api/placeRequest';
import { onSessionEnd } from '@/services/session/endSession';
import { failureText } from '@/services/session/failureText';
import { useWhileFocused } from './focus';
import { useInView } from './useInView';
import { useScreen } from './useScreen';

export interface Submission {
  /** Wraps the handler of an answer, if more are to come. */
  step<Answer extends unknown[]>(handler: (...answer: Answer) => unknown): (...answer: Answer) => unknown;
  /** Wraps the handler of the last answer. The loader is hidden before it runs. */
  done<Answer extends unknown[]>(handler: (...answer: Answer) => void): (...answer: Answer) => void;
  /** Ends the submission and shows the failure. */
  fail(failure: RequestFailure): void;
  /** False once it has ended or the client has left: see `placeRequest`. */
  isWanted(): boolean;
}

/**
 * For forms that must ask the server before they can go on, such as a login: shows the loader and ignores a second
 * press. Once the client has left, it sends nothing, and no handler runs any more. So it isn't for writes, which have
 * `useWrite`.
 */
export function useSubmission() {
  const { holdLoader, onFailureResp } = useScreen();
  /** Why the last one failed. Shown under the form. */
  const [formError, setFormError] = useState('');
  const current = useRef<{ submission: Submission; releaseLoader: () => void } | undefined>(undefined);
  const inView = useInView();

  const end = useCallback(() => {
    current.current?.releaseLoader();
    current.current = undefined;
  }, []);
  useWhileFocused(useCallback(() => end, [end]));
  // A call whose answer ends the session runs no handler.
  useEffect(() => onSessionEnd(end), [end]);

  const submit = useCallback(
    (send: (submission: Submission) => void) => {
      if (current.current || !inView.current) return;
      setFormError('');
      const isWanted = () => current.current?.submission === submission;
      const step: Submission['step'] =
        (handler) =>
        (...answer) =>
          isWanted() ? handler(...answer) : undefined;
      const done: Submission['done'] = (handler) =>
        step((...answer) => {
          end();
          handler(...answer);
        });
      const fail = done((failure: RequestFailure) => {
        const text = failureText(failure);
        if (text === undefined) onFailureResp(failure);
        else setFormError(text);
      });
      const submission: Submission = { step, done, fail, isWanted };
      current.current = { submission, releaseLoader: holdLoader() };
      send(submission);
    },
    [end, holdLoader, onFailureResp, inView],
  );
  return useMemo(() => ({ submit, formError, setFormError }), [submit, formError]);
}

export type Submit = ReturnType<typeof useSubmission>['submit'];
