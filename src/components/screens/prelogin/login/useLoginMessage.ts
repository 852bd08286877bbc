/*
 * Turns what other parts of the app left for the login screen into toasts. One effect reads the
 * navigation parameters, the other the store, and each runs on focus and empties its source after
 * showing the text, so the message isn't repeated at the next focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { ALERT_MESSAGES } from '@/constants/messages';
import { useParams, useSetParams } from '@/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/rootStore';
import { sentTologinScreen } from '@/store/stackStore';
import { configText } from '@/utils/appConfig';

const START_ERRORS = {
  ServerError: ALERT_MESSAGES.SERVER_ERROR,
  NetworkError: ALERT_MESSAGES.NETWORK_ERROR_2,
  StatusError: ALERT_MESSAGES.STATUS_ERROR,
};

/** Shows once why the start-up failed, or how the last session ended. */
export function useLoginMessage(onSessionEnded: (loginID: string) => void): { startFailed: boolean } {
  const dispatch = useAppDispatch();
  const setParams = useSetParams<'Login'>();
  const { showToastMessage } = useScreen();
  const { initConfigError, errToastMsg } = useParams<'Login'>();
  const { loginMsg, loginID } = useAppSelector((state) => state.stackStore);
  const [startFailed, setStartFailed] = useState(false);

  useFocusEffect(
    useCallback(() => {
      // A start-up error comes before `errToastMsg`: "NetworkError" shows `NETWORK_ERROR_2`,
      // whatever the other parameter says.
      const text = initConfigError ? START_ERRORS[initConfigError] : errToastMsg;
      if (!text) return;
      showToastMessage(text, TOAST_MSG_MODES.ERROR);
      // Kept in state because the parameter is cleared on the next line, while the password login
      // still has to know of the failure.
      if (initConfigError) setStartFailed(true);
      setParams({ initConfigError: undefined, errToastMsg: undefined });
    }, [initConfigError, errToastMsg, setParams, showToastMessage]),
  );

  useFocusEffect(
    useCallback(() => {
      if (!loginMsg) return;
      if (loginMsg === 'LOGOUT') showToastMessage(ALERT_MESSAGES.LOGOUT, TOAST_MSG_MODES.ERROR);
      else {
        // Any message other than `LOGOUT` counts as an expired session.
        const text = configText(CONFIG_MESSAGES_KEY.SESSION_EXPIRED, ALERT_MESSAGES.SESSION_EXPIRED_NEW);
        showToastMessage(text, TOAST_MSG_MODES.ERROR);
      }
      // `loginID` must be handed over as well as the message shown before the store is emptied.
      onSessionEnded(loginID);
      dispatch(sentTologinScreen({ msg: '', loginId: '' }));
    }, [loginMsg, loginID, dispatch, onSessionEnded, showToastMessage]),
  );

  return { startFailed };
}
