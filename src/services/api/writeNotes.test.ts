import { beforeEach, expect, test, vi } from 'vitest';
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

test('each client is told of their own writes, once', async () => {
  order();
  order().end('BUY 1 ARUNVI: placed');
  order().remove();
  noteWrite('ASHA', { text: 'Password: changed', aboutPassword: true });
  expect(await textsOf('RAVI')).toEqual([]);
  expect(await textsOf('Asha', true)).toEqual(['Password: changed']);
  const { texts, forget } = await untoldOf('ASHA');
  expect(texts).toEqual([UNKNOWN, 'BUY 1 ARUNVI: placed', 'Password: changed']);
  forget();
  expect(await textsOf('ASHA')).toEqual([]);
  expect(secrets.size).toBe(0);
});

test.each([
  ['the same', UNKNOWN, []],
  ['news', 'BUY 1 ARUNVI: placed', ['BUY 1 ARUNVI: placed']],
])('an answer that comes after the client has read the note is told if it is %s', async (_, answer, told) => {
  const note = order();
  (await untoldOf('ASHA')).forget();
  note.end(answer);
  expect(await textsOf('ASHA')).toEqual(told);
});
