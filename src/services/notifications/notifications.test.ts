import { expect, test, vi } from 'vitest';
import { placeRequest } from '@/services/api/placeRequest';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { saveLoginID, saveUserName } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { registerForPush } from './notifications';

const phone = vi.hoisted(() => ({ tokens: [] as ((token: string) => void)[] }));

vi.mock('@/platform/notifications', () => ({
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
