import { expect, test } from 'vitest';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { enteredTrades } from './enteredTrades';

test('the trades of one client never reach the next', () => {
  enteredTrades.begin({ holding: {} as never, rows: [], message: '' });
  beginLoginEpoch();
  expect(enteredTrades.getSnapshot()).toBeUndefined();
});
