import { expect, test } from 'vitest';
import { failureNotice } from './failureNotice';

test.each([
  [
    'no message and no info ID',
    { kind: 'serverDown' },
    { kind: 'alert', text: 'Server Down, Please try again later.' },
  ],
  ['a lost connection', { kind: 'network' }, { kind: 'network' }],
  [
    'an unreadable reply',
    { kind: 'unreadable' },
    { kind: 'unreadable', text: 'Unexpected error. Please try again.' },
  ],
  [
    'a bad status',
    { kind: 'status', status: 500 },
    { kind: 'error', text: 'Unable to connect. Please try again later.' },
  ],
  ['a time-out', { kind: 'timeout' }, { kind: 'error', text: 'Request Timed out. Please try again.' }],
  [
    'nothing to show, even with a text',
    { kind: 'refused', infoID: 'EGN004', infoMsg: 'No data' },
    { kind: 'silent' },
  ],
  [
    'a refusal',
    { kind: 'refused', infoID: 'EGN002', infoMsg: 'Not allowed' },
    { kind: 'information', text: 'Not allowed' },
  ],
  [
    'a refusal marked as an error',
    { kind: 'refused', infoID: 'EGN002', infoMsg: 'Not allowed', toastMode: 'error' },
    { kind: 'error', text: 'Not allowed' },
  ],
  [
    'an answer without an info ID',
    { kind: 'refused', infoMsg: 'Told' },
    { kind: 'alert', text: 'Server Down, Please try again later.' },
  ],
  ['a cancelled call', { kind: 'canceled' }, { kind: 'silent' }],
] as const)('%s', (_, failure, notice) => {
  expect(failureNotice(failure)).toEqual(notice);
});
