/*
 * Turns the requests for alerts into writes that the screens can send. Each write spreads
 * `ON_ALERTS` first, so they agree on what they change and on when a toast appears. To that it
 * adds its own wording, for what was attempted and for success. Deleting and switching off also
 * carry `onlyEnds`, which the others leave out.
 */
import { ALERT_MESSAGES } from '@/constants/messages';
import { serverWrite } from '@/services/api/serverWrite';
import {
  addAlertRequest,
  deleteAlertRequest,
  disableAlertRequest,
  enableAlertRequest,
  modifyAlertRequest,
} from './alertCalls';

// These texts are shown if the client has left before the answer. Otherwise `confirm` shows a more detailed toast.
const ON_ALERTS = { changes: ['alerts'], toastMode: 'error' } as const;

/**
 * Builds an `about` function that ignores its first argument: `onSymbol('Deletion')` called with
 * the symbol ABC gives "Deletion of your alert on ABC".
 */
const onSymbol = (deed: string) => (_: unknown, symbol: string) => `${deed} of your alert on ${symbol}`;

export const addAlert = serverWrite(addAlertRequest, {
  ...ON_ALERTS,
  about: (_, symbol) => `New alert on ${symbol}`,
  doneText: ALERT_MESSAGES.ADD_ALERT,
});
export const modifyAlert = serverWrite(modifyAlertRequest, {
  ...ON_ALERTS,
  about: onSymbol('Change'),
  doneText: 'Alert Updated',
});
export const enableAlert = serverWrite(enableAlertRequest, {
  ...ON_ALERTS,
  about: onSymbol('Switching on'),
  doneText: 'Alert Enabled',
});
export const deleteAlert = serverWrite(deleteAlertRequest, {
  ...ON_ALERTS,
  about: onSymbol('Deletion'),
  onlyEnds: true,
  doneText: 'Alert Deleted',
});
export const disableAlert = serverWrite(disableAlertRequest, {
  ...ON_ALERTS,
  about: onSymbol('Switching off'),
  onlyEnds: true,
  doneText: 'Alert Disabled',
});
