/*
 * Takes a password login from the button to the next screen. `submit` starts it, the start-up is
 * repeated if necessary, and `send` places the request. The reply then splits three ways: a failed
 * call goes to `refused`, a reply without a login to `explain`, and an accepted one through
 * `acceptLogin` to `goOn`, which looks for a further step before checking the device's security.
 * The `submission` is handed along the whole way, and its wrappers `step` and `done` enclose the
 * callbacks.
 */
import { useRetryStartUp } from '@/components/common/screen/useRetryStartUp';
import { useScreen } from '@/components/common/screen/useScreen';
import type { Submission, useSubmission } from '@/components/common/screen/useSubmission';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { logAnalyticsEvent, setAnalyticsUserId } from '@/platform/analytics';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { rootKind } from '@/services/rootKind';
import { acceptLogin, type Credentials, isAccepted } from '@/services/session/acceptLogin';
import { forgetApp } from '@/services/session/endSession';
import { failureText } from '@/services/session/failureText';
import { openNextStep } from '@/services/session/openNextStep';
import { checkDeviceSecurity } from '@/services/session/secureLogin';
import { type ClientReply, type LoginReply, loginRequest } from '@/services/session/sessionCalls';
import { isPrepared } from '@/services/session/startApp';
import { ServerTime, saveLoginID } from '@/store/loginStore';
import { useAppDispatch } from '@/store/rootStore';
import { LockedAccountSheet } from './LockedAccountSheet';
import { loginFailure } from './loginRules';
import { useSecureAccessOffer } from './useSecureAccessOffer';

type Form = Pick<ReturnType<typeof useSubmission>, 'submit' | 'setFormError'>;

interface PasswordLoginOptions {
  /** The start-up has failed, and must be repeated before the login. */
  startFailed: boolean;
  /** Called when the server's session may belong to another client. */
  onSessionChanged: () => void;
  /** Called when only the biometric check is left. */
  onSecured: () => void;
}

/** Sends the password, and opens the screen for whatever else the server requires. */
export function usePasswordLogin(
  { submit, setFormError }: Form,
  { startFailed, onSessionChanged, onSecured }: PasswordLoginOptions,
): (client: Credentials) => void {
  const dispatch = useAppDispatch();
  const { showToastMessage } = useScreen();
  const { openPopUp, closePopUp } = useSheet();
  const repeatStart = useRetryStartUp();
  const offerSecureAccess = useSecureAccessOffer();

  const refused = (failure: RequestFailure) => {
    const { inForm, text } = loginFailure(failure);
    if (inForm) setFormError(text);
    else showToastMessage(text, TOAST_MSG_MODES.ERROR);
    // The next attempt registers the app again.
    if (failure.infoID === ERROR_INFOID.INVALID_APPID) void forgetApp();
  };

  /** The login has failed, though the call was successful: `logonStatus` is the reason. */
  const explain = ({ logonStatus, remark = '' }: LoginReply, { password }: Credentials) => {
    // Opens the sheet with a button that closes it first and then opens the screen that helps.
    const lead = (title: string, button: string, open: () => void) => {
      const onPress = () => {
        closePopUp();
        open();
      };
      openPopUp(LockedAccountSheet, { title, remark, button, onPress }, { label: 'Locked account' });
    };
    if (logonStatus === CONSTANT_VALUES.ACCOUNT_BLOCKED) {
      lead(CONSTANT_VALUES.ACCOUNT_BLOCKED_TEXT, 'RESET PASSWORD', () => goTo(SCREEN_ID.FORGOT_PASSWORD));
    } else if (logonStatus === CONSTANT_VALUES.PASSWORD_EXPIRED) {
      lead(CONSTANT_VALUES.PASSWORD_EXPIRED_TEXT, 'CHANGE PASSWORD', () =>
        goTo(SCREEN_ID.RESET_PASSWORD_NEW, { currentPassword: password }),
      );
    } else setFormError(failureText({ kind: 'refused', infoMsg: remark }) ?? '');
  };

  const goOn = (reply: ClientReply, { done, fail }: Submission) => {
    // If a next step has been opened, the login continues there and the device isn't checked here.
    if (openNextStep(reply)) return;
    checkDeviceSecurity({
      onChecked: done((security, details) => {
        // `rootKind` is looked at first: with "alternate" the offer is made whatever `security`
        // says. Otherwise a secured client goes to the biometric prompt and the rest to the device
        // authentication screen.
        if (rootKind === 'alternate') void offerSecureAccess(details);
        else if (security === 'secured') onSecured();
        else goTo(SCREEN_ID.DEVICE_AUTH);
      }),
      onFailure: fail,
    });
  };

  const send = (client: Credentials, submission: Submission) => {
    const { step, done, isWanted } = submission;
    // The last client may have gone back from the second factor.
    setAnalyticsUserId(undefined);
    logAnalyticsEvent(ANALYTICS_IDS.LOGIN_BTN_CLK, { userId: client.loginID });
    placeRequest(
      loginRequest,
      { userID: client.loginID, password: client.password },
      {
        isWanted,
        onFailure: done((failure) => {
          // After a timeout, for example, the server may have accepted the login although no
          // answer came. A refusal is a definite answer, so the biometric button may stay.
          if (failure.kind !== 'refused') onSessionChanged();
          refused(failure);
        }),
        onSuccess: step(async ({ data, serverTime }) => {
          if (serverTime) dispatch(ServerTime(serverTime));
          // A blocked client has no session: the remembered one can still log in by biometrics.
          if (data.logonStatus !== CONSTANT_VALUES.ACCOUNT_BLOCKED) {
            // Runs for an expired password too, since only a blocked account is left out.
            dispatch(saveLoginID(client.loginID));
            onSessionChanged();
          }
          if (isAccepted(data)) {
            // Awaited, so that the login has been accepted before `goOn` opens anything that
            // builds on it.
            await acceptLogin(client, data);
            step(goOn)(data, submission);
          } else done(explain)(data, client);
        }),
      },
    );
  };

  return (client) =>
    submit((submission) => {
      // Either sign is enough to repeat the start-up. `send` is handed over as a callback, so the
      // password isn't sent straight away in that case.
      if (startFailed || !isPrepared()) repeatStart(submission, () => send(client, submission));
      else send(client, submission);
    });
}
