import { useCallback, useRef } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import { failureOf } from '@/services/api/ask';
import { CallGroup, type Calls } from '@/services/api/CallGroup';
import type { RequestFailure } from '@/services/api/placeRequest';

interface AskOptions {
  loader?: boolean;
  /** Instead of the screen's message. */
  onFailure?: (failure: RequestFailure) => void;
}

/**
 * Loads something that a button press needs before it can go on. (`useServerData` is for what a screen shows.) Resolves
 * to undefined when the load failed, a newer one was started, or the client has left the screen.
 */
export function useAsk() {
  const { holdLoader, onFailureResp } = useScreen();
  const endRunning = useRef(() => {});
  useWhileFocused(useCallback(() => () => endRunning.current(), []));

  return useCallback(
    <Data>(load: (ask: Calls['ask'], calls: Calls) => Promise<Data>, options: AskOptions = {}) =>
      new Promise<Data | undefined>((resolve) => {
        const { loader = true, onFailure = onFailureResp } = options;
        const calls = new CallGroup();
        const releaseLoader = loader ? holdLoader() : undefined;
        const end = (data?: Data) => {
          if (calls.canceled) return;
          calls.cancel();
          releaseLoader?.();
          resolve(data);
        };
        endRunning.current();
        endRunning.current = end;
        load(calls.ask, calls).then(end, (error: unknown) => {
          if (!calls.canceled) onFailure(failureOf(error));
          end();
        });
      }),
    [holdLoader, onFailureResp],
  );
}
