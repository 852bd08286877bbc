import { beforeEach, expect, test, vi } from 'vitest';
import type { RequestFailure, RequestOptions } from '@/services/api/placeRequest';
import { awaitsAnswer, SymbolSearch } from './SymbolSearch';

interface Sent {
  text: string;
  canceled?: boolean;
  answer: RequestOptions<{ symbolList: object[] }>;
}

const server = vi.hoisted(() => ({ sent: [] as Sent[] }));

vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (_: object, { searchString }: { searchString: string }, answer: Sent['answer']) => {
    const call: Sent = { text: searchString, answer };
    server.sent.push(call);
    return {
      cancel: () => {
        call.canceled = true;
        answer.onFailure({ kind: 'canceled' });
      },
    };
  },
}));

const onOffline = vi.fn();
let search: SymbolSearch;

beforeEach(() => {
  server.sent = [];
  onOffline.mockClear();
  search = new SymbolSearch(onOffline);
});

const settled = () => new Promise((done) => setTimeout(done));
const texts = () => server.sent.map(({ text }) => text);
const sent = (text: string) => {
  const call = server.sent.findLast((each) => each.text === text);
  if (!call) throw new Error(`Nobody searched for ${text}`);
  return {
    finds: (...symbols: string[]) => {
      call.answer.onSuccess({ data: { symbolList: symbols.map((symbol) => ({ symbol })) } });
      return settled();
    },
    fails: (failure: RequestFailure) => {
      call.answer.onFailure(failure);
      return settled();
    },
  };
};
const view = () => {
  const { state, symbols } = search.getSnapshot();
  return [state, ...symbols.map(({ symbol }) => symbol)];
};

test('asks for texts of two characters and more, and refuses what no symbol is called', () => {
  for (const text of [' ', 'a', 'ab', 'ab/', 'ab@', 'ab &', ' ab', 'a', '']) search.type(text);
  expect(texts()).toEqual(['ab', 'ab &', 'ab']);
  expect(search.getSnapshot().text).toBe('');
});

test('the newest text wins, and nobody waits for an earlier one', async () => {
  search.type('ab');
  search.type('abc');
  search.type('ab');
  expect(server.sent.map(({ canceled }) => !!canceled)).toEqual([true, true, false]);
  await sent('abc').finds('ABC');
  expect(view()).toEqual(['idle']);
  await sent('ab').finds('ABC', 'ABD');
  expect(view()).toEqual(['found', 'ABC', 'ABD']);

  search.type('abd');
  search.type('a');
  await sent('abd').finds('ABD');
  expect(view()).toEqual(['idle']);
});

test.each([
  ['no match', { kind: 'refused', infoID: 'EGN002' }, 'none', 0],
  ['no network', { kind: 'network' }, 'failed', 1],
  ['a time-out', { kind: 'timeout' }, 'failed', 0],
] as const)('%s takes the place of earlier results', async (_, failure, state, toasts) => {
  search.type('ab');
  await sent('ab').finds('ABC');
  search.type('abx');
  expect(view()).toEqual(['found', 'ABC']);
  await sent('abx').fails(failure);
  expect(view()).toEqual([state]);
  expect(search.getSnapshot().answered).toBe('abx');
  expect(onOffline).toHaveBeenCalledTimes(toasts);
});

test('"Try Again" gives way to a spinner, so that nobody goes on pressing it', async () => {
  search.type('ab');
  await sent('ab').fails({ kind: 'timeout' });
  search.retry();
  expect([view(), awaitsAnswer(search.getSnapshot())]).toEqual([['retried'], true]);
  await sent('ab').finds('ABC');
  expect(view()).toEqual(['found', 'ABC']);
});
