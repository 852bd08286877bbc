import { expect, test } from 'vitest';
import { failureNotice } from './failureNotice';

test.each([
  ['no message and no info ID', {}, { kind: 'serverDown', text: 'Server Down, Please try again later.' }],
  ['a lost line', { message: 'Network request failed' }, { kind: 'network' }],
  [
    'an unreadable reply',
    { message: 'Unexpected end of JSON input' },
    { kind: 'unreadable', text: 'Unexpected error. Please try again.' },
  ],
  [
    'a bad status',
    { message: 'Unable to connect. Please try again later.', status: 500 },
    { kind: 'error', text: 'Unable to connect. Please try again later.' },
  ],
  [
    'a time-out',
    { message: 'TIME OUT ERROR IN API' },
    { kind: 'error', text: 'Request Timed out. Please try again.' },
  ],
  ['nothing to show, even with a text', { infoID: 'EGN004', infoMsg: 'No data' }, { kind: 'silent' }],
  ['a repeated order', { infoID: 'EGN005', infoMsg: 'Duplicate' }, { kind: 'silent' }],
  ['a refusal', { infoID: 'EGN002', infoMsg: 'Not allowed' }, { kind: 'information', text: 'Not allowed' }],
  [
    'a refusal marked as an error',
    { infoID: 'EGN002', infoMsg: 'Not allowed', toastMode: 'error' },
    { kind: 'error', text: 'Not allowed' },
  ],
  [
    'a message and a text without an info ID',
    { message: 'odd', infoMsg: 'Told' },
    { kind: 'information', text: 'Told' },
  ],
  ['a cancelled call', { message: 'canceled' }, { kind: 'silent' }],
])('%s', (_, failure, notice) => {
  expect(failureNotice(failure)).toEqual(notice);
});
