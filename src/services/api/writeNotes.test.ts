import { beforeEach, expect, test, vi } from 'vitest';
import { beginLoginEpoch } from './sessionExpiry';
import { noteWrite, untoldOf } from './writeNotes';

const secrets = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/secureStorage', () => ({
  readSecret: async (name: string) => secrets.get(name),
  storeSecret: async (name: string, value: string) => void secrets.set(name, value),
  removeSecret: async (name: string) => void secrets.delete(name),
}));

const UNKNOWN = 'BUY 1 ARUNVI: no answer';
const order = () => noteWrite('asha', { text: UNKNOWN, aboutPassword: false });
const textsOf = async (client: string, beforeLogin?: boolean) => (await untoldOf(client, beforeLogin)).texts;

beforeEach(() => secrets.clear());

test('while its session lasts, the sender of a write tells the client itself', async () => {
  const note = order();
  expect(await textsOf('ASHA')).toEqual([]);
  note.end('BUY 1 ARUNVI: placed');
  expect(await textsOf('ASHA')).toEqual([]);
  note.remove();
  beginLoginEpoch();
  expect(await textsOf('ASHA')).toEqual([]);
});

test('after the end of a session each client is told of their own writes, once', async () => {
  order().end('BUY 1 ARUNVI: placed');
  const slow = order();
  noteWrite('ASHA', { text: 'Password: changed', aboutPassword: true }).end('Password: changed');
  beginLoginEpoch();
  expect(await textsOf('RAVI')).toEqual([]);
  expect(await textsOf('Asha', true)).toEqual(['Password: changed']);
  const { texts, forget } = await untoldOf('ASHA');
  expect(texts).toEqual(['BUY 1 ARUNVI: placed', 'Password: changed']);
  forget();
  slow.end(UNKNOWN);
  expect(await textsOf('ASHA')).toEqual([UNKNOWN]);
});

test('a client whose app was closed before the answer learns that the write may have gone through', async () => {
  order();
  await textsOf('ASHA');
  vi.resetModules();
  const afterStart = await import('./writeNotes');
  expect((await afterStart.untoldOf('ASHA')).texts).toEqual([UNKNOWN]);
});
