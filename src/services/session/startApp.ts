import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { LOCAL_STORE } from '@/constants/localStore';
import { recordError } from '@/platform/crashReporter';
import { getItem, storeItem } from '@/platform/storage';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { requestTimeout, setRequestTimeout } from '@/services/api/settings';
import { AppStore, configNumber } from '@/utils/appConfig';
import { registrationRequest } from './registration';
import { type ConfigReply, configRequest, initRequest, type VersionDetail } from './sessionCalls';

interface StartOptions {
  /** The app is registered and its configuration has loaded. */
  onReady: () => void;
  /** A new version is available; `skip` continues without it. */
  onUpdate: (version: VersionDetail, skip: () => void) => void;
  onFailure: (failure: RequestFailure) => void;
}

let isFinished = false;

/** False if the start-up failed or stopped at an update, or if the server has rejected the app ID since. */
export const isPrepared = (): boolean => isFinished && Boolean(AppStore.appID);

/** Registers the app if it is new or the phone's data has changed, then loads the configuration. */
export async function prepareApp(options: StartOptions): Promise<void> {
  isFinished = false;
  const appID = await getItem(LOCAL_STORE.APPID);
  AppStore.appID = appID;
  if (!appID) {
    void storeItem(LOCAL_STORE.ALERT_ICON_SHOW, 'true');
    register(undefined, options);
    return;
  }
  const known = await getItem(LOCAL_STORE.INIT);
  if (known === JSON.stringify(registrationRequest(appID))) configure(options);
  else register(appID, options);
}

/** A reply that can't be read fails the start, because the splash screen waits for its end. */
async function reading(read: () => unknown, { onFailure }: StartOptions): Promise<void> {
  try {
    await read();
  } catch (error) {
    recordError('Start', String(error));
    onFailure({ kind: 'status' });
  }
}

function register(knownID: string | undefined, options: StartOptions): void {
  const { data, appID } = registrationRequest(knownID);
  placeRequest(initRequest, data, {
    appID,
    onSuccess: (response) => reading(() => registered(response.data?.appID, options), options),
    onFailure: options.onFailure,
  });
}

async function registered(appID: string | undefined, options: StartOptions): Promise<void> {
  if (!appID) {
    options.onFailure({ kind: 'status' });
    return;
  }
  AppStore.appID = appID;
  void storeItem(LOCAL_STORE.INIT, JSON.stringify(registrationRequest(appID)));
  await storeItem(LOCAL_STORE.APPID, appID);
  configure(options);
}

function configure(options: StartOptions): void {
  placeRequest(
    configRequest,
    { message: '0', app: '0' },
    {
      onSuccess: ({ data }) => reading(() => configured(data, options), options),
      onFailure: options.onFailure,
    },
  );
}

function configured(reply: ConfigReply | undefined, { onReady, onUpdate, onFailure }: StartOptions): void {
  if (!Array.isArray(reply?.app?.config)) {
    onFailure({ kind: 'status' });
    return;
  }
  // Some entries may be empty.
  AppStore.APPCONFIG = reply.app.config.filter((entry) => entry);
  setRequestTimeout(configNumber(CONFIG_MESSAGES_KEY.HTTP_TIMEOUT, requestTimeout()));
  const ready = () => {
    isFinished = true;
    onReady();
  };
  if (reply.versionDetail) onUpdate(reply.versionDetail, ready);
  else ready();
}
