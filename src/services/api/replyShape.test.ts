import { expect, test } from 'vitest';
import { firstMissing, type Needs } from './replyShape';

interface Reply {
  total: string;
  rows: { qty: number; note?: string }[];
  summary: { tags: string[] };
}

const NEEDS: Needs<Reply> = { total: 'text', rows: [{ qty: 'number' }], summary: { tags: 'list' } };
const whole = { total: '', rows: [{ qty: 0 }], summary: { tags: [] } };

test.each([
  [whole, undefined],
  [{ ...whole, rows: [] }, undefined],
  [{}, 'data.total'],
  ['text', 'data'],
  [{ ...whole, total: 5 }, 'data.total'],
  [{ ...whole, rows: {} }, 'data.rows'],
  [{ ...whole, rows: [{ qty: 1 }, null] }, 'data.rows[]'],
  [{ ...whole, rows: [{ qty: '1' }] }, 'data.rows[].qty'],
  [{ ...whole, summary: [] }, 'data.summary'],
  [{ ...whole, summary: { tags: 'a' } }, 'data.summary.tags'],
])('%j lacks %s', (reply, lack) => {
  expect(firstMissing(reply, NEEDS)).toBe(lack);
});
