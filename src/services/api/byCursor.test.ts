import { expect, test } from 'vitest';
import { byCursor } from './byCursor';
import type { Load } from './DataLoader';

const CALLS = {} as Load;

/** Reads all pages, each of which is its rows and the cursor that it names. */
async function readAll(pages: Record<string, [rows: string, next?: string]>) {
  const asked: string[] = [];
  const { load, nextPage } = byCursor({
    first: '',
    ask: async (_, cursor: string) => {
      asked.push(cursor);
      const [rows, next] = pages[cursor] ?? [''];
      return { rows, next };
    },
    next: ({ next }) => next,
    isEmpty: ({ rows }) => rows === '',
  });
  const shown: string[] = [];
  for (let last = await load(CALLS); ; ) {
    shown.push(last.page.rows);
    const more = nextPage(last, CALLS);
    if (!more) return { shown, asked };
    last = await more;
  }
}

test.each([
  ['an empty first page', { '': ['', 'b'], b: ['B'] }, ['B'], ['', 'b']],
  [
    'empty pages between',
    { '': ['A', 'b'], b: ['', 'c'], c: ['', 'd'], d: ['D'] },
    ['A', 'D'],
    ['', 'b', 'c', 'd'],
  ],
  ['a cursor that stays', { '': ['A', 'b'], b: ['B', 'b'] }, ['A', 'B'], ['', 'b']],
  ['an empty page whose cursor stays', { '': ['', ''] }, [''], ['']],
] as const)('%s', async (_, pages, shown, asked) => {
  expect(await readAll(pages as never)).toEqual({ shown, asked });
});

test('empty pages whose cursor moves for ever come to an end', async () => {
  const ask = async (_: Load, cursor: number) => {
    if (cursor > 1000) throw new Error('Asked for ever');
    return cursor;
  };
  const { load } = byCursor({ first: 0, ask, next: (page) => page + 1, isEmpty: () => true });
  expect(await load(CALLS)).not.toHaveProperty('next');
});
