import { useEffect } from 'react';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { onSessionEnd } from '@/services/session/sessionEnd';
import { useAppDispatch } from '@/store/rootStore';
import { resetStackReducer, sentTologinScreen, storeLoginStatus } from '@/store/stackStore';

/** Takes the client back to the login, or to the splash, when the server has ended the session. */
export function SessionWatcher() {
  const dispatch = useAppDispatch();
  useEffect(
    () =>
      onSessionEnd(({ reason, loginID, loggedIn }) => {
        if (reason === 'appRejected') {
          if (loggedIn) dispatch(resetStackReducer());
          else goTo(SCREEN_ID.SPLASH);
          return;
        }
        dispatch(sentTologinScreen({ msg: 'Session Expired', loginId: loginID }));
        if (loggedIn) dispatch(storeLoginStatus(false));
        else goTo(SCREEN_ID.LOGIN);
      }),
    [dispatch],
  );
  return null;
}
