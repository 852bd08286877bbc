import { expect, test, vi } from 'vitest';
import { placeRequest } from '@/services/api/placeRequest';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { saveLoginID, saveUserName } from '@/store/loginStore';
import { saveExternalRedirection, saveNotificationContent } from '@/store/notificationStore';
import { rootStore } from '@/store/rootStore';
import { registerForPush, startNotifications } from './notifications';
import { waitingContent } from './pushMessage';

const phone = vi.hoisted(() => ({
  tokens: [] as ((token: string) => void)[],
  opens: true,
  tap: (_data: object, _shownBy: string) => {},
}));

vi.mock('@/platform/openAddress', () => ({ openAddress: async () => phone.opens }));
vi.mock('@/platform/notifications', () => ({
  onPushMessage: () => {},
  onNotificationTap: (listener: typeof phone.tap) => {
    phone.tap = listener;
  },
  pushToken: () => new Promise((resolve) => phone.tokens.push(resolve)),
}));
vi.mock('@/services/navigation', () => ({}));
vi.mock('@/services/api/placeRequest', () => ({ placeRequest: vi.fn() }));

test('a push token that comes after the logout registers nobody, and the next login asks for one', async () => {
  void registerForPush();
  await expect.poll(() => phone.tokens).toHaveLength(1);
  beginLoginEpoch();
  phone.tokens[0]?.('late');
  await new Promise((resume) => setTimeout(resume));
  expect(placeRequest).not.toHaveBeenCalled();

  rootStore.dispatch(saveLoginID('ASHA01'));
  rootStore.dispatch(saveUserName('Asha Rao'));
  void registerForPush();
  await expect.poll(() => phone.tokens).toHaveLength(2);
  phone.tokens[1]?.('in time');
  await expect
    .poll(() => vi.mocked(placeRequest).mock.calls)
    .toMatchObject([[{}, { user: 'ASHA01', deviceToken: 'in time' }, {}]]);
});

test.each([
  ['https://example.com/offer', true, 'before', true],
  ['https://example.com/offer', false, 'now', false],
  ['http://example.com/offer', true, 'before', true],
  // The app doesn't show it either, so nothing waits for that.
  ['http://example.com/offer', false, 'before', false],
  ['market://details?id=example', false, 'before', false],
])('a tapped message with %s, which the phone opens: %s', async (address, opens, waits, isOutside) => {
  startNotifications();
  rootStore.dispatch(saveExternalRedirection(false));
  const before = waitingContent({ click_action: 'ORDERBOOK' });
  rootStore.dispatch(saveNotificationContent(before));
  phone.opens = opens;
  const data = { click_action: 'URL_REDIRECTION', actions: JSON.stringify([address]) };
  phone.tap(data, 'app');
  await new Promise((resume) => setTimeout(resume));
  expect(rootStore.getState().notificationStore).toEqual({
    notificationContent: waits === 'now' ? waitingContent(data) : before,
    notiExtRedirection: isOutside,
  });
});
