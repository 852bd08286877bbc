import { ALERT_MESSAGES } from '@/constants/messages';
import { serverWrite } from '@/services/api/serverWrite';
import { addAlertRequest, deleteAlertRequest, enableAlertRequest, modifyAlertRequest } from './alertCalls';

// The texts are for a client who has left before the answer; who stayed gets the fuller toast of `confirm`.
const changes = ['alerts'] as const;

export const addAlert = serverWrite(addAlertRequest, { doneText: ALERT_MESSAGES.ADD_ALERT, changes });
export const modifyAlert = serverWrite(modifyAlertRequest, { doneText: 'Alert Updated', changes });
export const enableAlert = serverWrite(enableAlertRequest, { doneText: 'Alert Enabled', changes });
export const deleteAlert = serverWrite(deleteAlertRequest, { doneText: 'Alert Deleted', changes });
/** To be sent with `enable: 'false'`, or it deletes. */
export const disableAlert = serverWrite(deleteAlertRequest, { doneText: 'Alert Disabled', changes });
