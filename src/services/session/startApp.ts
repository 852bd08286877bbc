import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { LOCAL_STORE } from '@/constants/localStore';
import { getItem, storeItem } from '@/platform/storage';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { requestTimeout, setRequestTimeout } from '@/services/api/settings';
import { AppStore, configNumber } from '@/utils/appConfig';
import { registrationRequest } from './registration';
import { type ConfigReply, configRequest, initRequest, type VersionDetail } from './sessionCalls';

interface StartOptions {
  /** The server knows this installation and its configuration is loaded. */
  onReady: () => void;
  /** A newer app is offered; `skip` goes on without it. */
  onUpdate: (version: VersionDetail, skip: () => void) => void;
  onFailure: (failure: RequestFailure) => void;
}

let wentThrough = false;

/** False after a start that failed or stopped at an update, and for an app that the server has disowned since. */
export const isPrepared = (): boolean => wentThrough && Boolean(AppStore.appID);

/** Registers this installation where the server doesn't know it as it is now, then loads the configuration. */
export async function prepareApp(options: StartOptions): Promise<void> {
  wentThrough = false;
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

function register(knownID: string | undefined, options: StartOptions): void {
  const { data, appID } = registrationRequest(knownID);
  placeRequest(initRequest, data, {
    appID,
    onSuccess: (response) => void registered(response.data?.appID, options),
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
    { onSuccess: ({ data }) => configured(data, options), onFailure: options.onFailure },
  );
}

function configured(reply: ConfigReply | undefined, { onReady, onUpdate, onFailure }: StartOptions): void {
  if (!Array.isArray(reply?.app?.config)) {
    onFailure({ kind: 'status' });
    return;
  }
  AppStore.APPCONFIG = reply.app.config;
  setRequestTimeout(configNumber(CONFIG_MESSAGES_KEY.HTTP_TIMEOUT, requestTimeout()));
  const ready = () => {
    wentThrough = true;
    onReady();
  };
  if (reply.versionDetail) onUpdate(reply.versionDetail, ready);
  else ready();
}
