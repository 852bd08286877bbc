import { LOCAL_STORE } from '@/constants/localStore';
import {
  askForNotifications,
  notificationsAllowed,
  onNotificationTap,
  onPushMessage,
  type PushData,
  pushToken,
  type ShownBy,
  showNotification,
} from '@/platform/notifications';
import { openAddress } from '@/platform/openAddress';
import { phoneOS } from '@/platform/phoneOS';
import { getItem } from '@/platform/storage';
import { placeRequest } from '@/services/api/placeRequest';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { isLocked, PAYMENT_LOCK } from '@/services/api/writeLocks';
import { goTo } from '@/services/navigation';
import { APP_VERSION } from '@/services/session/registration';
import { shieldRegister } from '@/services/session/sessionCalls';
import { currentUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { saveExternalRedirection, saveNotificationContent } from '@/store/notificationStore';
import { rootStore } from '@/store/rootStore';
import { outcomeOfTap, waitingContent, waitingPage, waitingScreen } from './pushMessage';

/** Milliseconds. Android's permission dialog must not open while a screen is still appearing. */
const ANDROID_ASKS_AFTER = 2000;

const arrivalListeners = new Set<() => void>();
/** The epoch of the login that is registered, or is being registered. */
let registeredFor: number | undefined;

/** Shows push messages and handles taps on them, for as long as the app runs. */
export function startNotifications(): void {
  onPushMessage((data, toShow) => {
    if (toShow) void displayNotification(data, isBusy());
    for (const listener of arrivalListeners) listener();
  });
  onNotificationTap((data, shownBy) => void followTap(data, shownBy));
}

/** Calls the listener for each message that arrives while the app is open. */
export function onMessageArrival(listener: () => void): () => void {
  arrivalListeners.add(listener);
  return () => void arrivalListeners.delete(listener);
}

/** With `suppressPress` a tap on it does nothing. */
export async function displayNotification(data: PushData, suppressPress = false): Promise<void> {
  await showNotification(data, !suppressPress).catch(() => {});
}

/** Whether the client allows notifications. */
export function getNotificationStatus(): Promise<boolean> {
  return notificationsAllowed().catch(() => false);
}

export async function requestNotificationPermission(): Promise<void> {
  if (await getNotificationStatus()) return;
  const ask = () => askForNotifications().catch(() => {});
  if (phoneOS === 'android') setTimeout(ask, ANDROID_ASKS_AFTER);
  else await ask();
}

/** Registers the phone for the client's push messages, unless that is done. Screens call it until it has worked. */
export async function registerForPush(): Promise<void> {
  const epoch = loginEpoch();
  if (registeredFor === epoch) return;
  registeredFor = epoch;
  if ((await currentUser())?.SHIELD_REGISTER) return;
  const deviceToken = await pushToken().catch(() => undefined);
  // The phone may get its token only after a logout, and the call would then find the session expired.
  if (epoch !== loginEpoch()) return;
  const registered = deviceToken !== undefined && (await registerDevice(deviceToken));
  if (epoch !== loginEpoch()) return;
  if (!registered) registeredFor = undefined;
  await updateCurrentUser(() => ({ SHIELD_REGISTER: registered }));
}

function registerDevice(deviceToken: string): Promise<boolean> {
  return new Promise((answer) => {
    placeRequest(
      shieldRegister,
      {
        user: rootStore.getState().loginStore.loginID,
        appVersion: APP_VERSION,
        build: phoneOS === 'android' ? 'android' : 'iphone',
        deviceToken,
        userType: '',
      },
      { onSuccess: () => answer(true), onFailure: () => answer(false) },
    );
  });
}

/** Opens the screen of a tapped notification that had to wait, if any. `NotificationModal` opens web pages. */
export function followWaitingNotification(): void {
  const screen = waitingScreen(rootStore.getState().notificationStore.notificationContent);
  if (!screen) return;
  rootStore.dispatch(saveNotificationContent(''));
  goTo(screen);
}

/** The client is making a payment, or must read the risk disclosure. */
const isBusy = (): boolean => isLocked(PAYMENT_LOCK) || rootStore.getState().loginStore.showRiskDiscPopUp;

async function followTap(data: PushData, shownBy: ShownBy): Promise<void> {
  const status = await getItem(LOCAL_STORE.NOTIFICATION_LOGIN_STATUS);
  const outcome = outcomeOfTap(data, {
    shownBy,
    busy: isBusy(),
    watchlistShown: status === LOCAL_STORE.TRUE,
  });
  const content = waitingContent(data);
  const wait = () => rootStore.dispatch(saveNotificationContent(content));

  if (outcome.kind === 'wait') wait();
  else if (outcome.kind === 'openScreen') goTo(outcome.screen);
  else if (outcome.kind === 'openPage') {
    // What the phone can't open, the app may show.
    if (await openAddress(outcome.address)) rootStore.dispatch(saveExternalRedirection(true));
    else if (waitingPage(content)) wait();
  }
}
