import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { useUpdatePrompt } from '@/components/common/screen/useUpdatePrompt';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { logScreenName } from '@/platform/analytics';
import { networkState } from '@/platform/network';
import type { RequestFailure } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { onSessionEnd } from '@/services/session/endSession';
import { exitLogout } from '@/services/session/exitLogout';
import { recogniseClient } from '@/services/session/recogniseClient';
import { prepareApp } from '@/services/session/startApp';
import { rootStore } from '@/store/rootStore';
import { navigateToSplashOrNot } from '@/store/stackStore';
import { startFailure } from './startFailure';

/** Runs the start-up calls when the splash screen gets focus, and again if the server has rejected the app ID. */
export function useStart(): void {
  const { showAlertBox } = useScreen();
  const offerUpdate = useUpdatePrompt();

  useFocusEffect(
    useCallback(() => {
      const onFailure = async (failure: RequestFailure) => {
        const { isConnected } = await networkState();
        const reason = startFailure(failure, isConnected);
        if (reason !== 'Unreadable') {
          goTo(SCREEN_ID.LOGIN, { initConfigError: reason });
          return;
        }
        const text = ALERT_MESSAGES.UNEXPECTED_ERROR;
        showAlertBox({ text, button: 'EXIT', cancel: '', onPress: exitLogout, dismissable: false });
      };
      const start = () => {
        // After a logout, the app shows the login screen.
        rootStore.dispatch(navigateToSplashOrNot(false));
        void prepareApp({
          onReady: () => void recogniseClient((errToastMsg) => goTo(SCREEN_ID.LOGIN, { errToastMsg })),
          onUpdate: offerUpdate,
          onFailure,
        });
      };

      logScreenName(SCREEN_ID.SPLASH);
      start();
      let disowned = 0;
      return onSessionEnd((end) => {
        if (end !== 'appRejected') return;
        disowned += 1;
        // Only once, or a server that rejects every app ID would cause an endless loop.
        if (disowned === 1) start();
        else void onFailure({ kind: 'status' });
      });
    }, [offerUpdate, showAlertBox]),
  );
}
