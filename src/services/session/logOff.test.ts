import { afterEach, expect, test, vi } from 'vitest';
import { URL_PATHS } from '@/constants/urlPaths';
import { getMarginReport } from '@/services/accountCalls';
import { placeRequest } from '@/services/api/placeRequest';
import { setExpiryHandler } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';
import { logOff } from './logOff';

afterEach(() => {
  setExpiryHandler(undefined);
  vi.unstubAllGlobals();
});

test('a call that the log-off overtook does not report an expired session afterwards', async () => {
  const answers = new Map<string, (infoID: string) => void>();
  vi.stubGlobal('fetch', (url: string) => {
    return new Promise((resolve) => {
      const answer = (infoID: string) => resolve(Response.json({ response: { infoID, data: {} } }));
      answers.set(url.slice(url.indexOf('/dqservices') + '/dqservices'.length), answer);
    });
  });
  const expired = vi.fn();
  setExpiryHandler(expired);
  rootStore.dispatch(storeLoginStatus(true));

  const onFailure = vi.fn();
  placeRequest(getMarginReport, { fundType: 'Equity' }, { onSuccess: vi.fn(), onFailure });
  logOff(onFailure);
  await expect.poll(() => answers.size).toBe(2);
  answers.get(URL_PATHS.LOGOUT)?.('0');
  await expect.poll(() => rootStore.getState().stackStore.loggedIn).toBe(false);
  answers.get(URL_PATHS.MARGIN_REPORT)?.('EGN003');
  await new Promise((done) => setTimeout(done, 20));

  expect(expired).not.toHaveBeenCalled();
  expect(onFailure).not.toHaveBeenCalled();
});
