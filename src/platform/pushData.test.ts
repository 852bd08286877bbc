import type { NotificationRequest } from 'expo-notifications';
import { expect, test } from 'vitest';
import { isRemote, pushData } from './pushData';

const data = { click_action: 'ORDERBOOK' };

test.each<[string, unknown, unknown, boolean]>([
  ['on Android', { type: 'push', remoteMessage: { data } }, { data: null }, true],
  ['on iOS', { type: 'push', payload: data }, { data: {} }, true],
  ['that started the app', { type: 'push', channelId: 'default' }, { data }, true],
  ['of the app itself', { channelId: 'default' }, { data }, false],
  ['of the app itself, without a trigger', null, { data }, false],
])('finds the data of a message %s', (_, trigger, content, remote) => {
  const request = { trigger, content } as NotificationRequest;
  expect(pushData(request)).toEqual(data);
  expect(isRemote(request)).toBe(remote);
});
