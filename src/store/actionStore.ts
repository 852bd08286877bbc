import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

interface Alerts {
  /** What a new alert is for. */
  symbolObj: Partial<SymbolRecord>;
  recentSearchAlert: SymbolRecord[];
  /** The server's reply with what an alert can compare. */
  alertFilterList: Record<string, unknown>;
  /** The phone is registered for push messages. */
  shieldRegister: boolean;
}

const alerts = makeSlice<Alerts>({
  symbolObj: {},
  recentSearchAlert: [],
  alertFilterList: {},
  shieldRegister: false,
});

export const actionReducer = alerts.reducer;

alerts.resetsOn(SESSION_ENDS);

export const storeAlertDetails = alerts.changes(
  'Alert Details',
  (payload: { symbolObj: SymbolRecord }) => ({ payload }),
  ({ payload }) => payload,
);
export const recentSearchUpdate = alerts.sets('recentSearchAlert', 'Alert Recent Search');
export const storeFilterDetails = alerts.sets('alertFilterList', 'Alert Filter List');
export const setShieldRegisterStatus = alerts.sets('shieldRegister', 'Shield Register Status', 'status');
