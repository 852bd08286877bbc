import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

interface Alerts {
  recentSearchAlert: SymbolRecord[];
  /** The phone is registered for push messages. */
  shieldRegister: boolean;
}

const alerts = makeSlice<Alerts>({
  recentSearchAlert: [],
  shieldRegister: false,
});

export const actionReducer = alerts.reducer;

alerts.resetsOn(SESSION_ENDS);

export const recentSearchUpdate = alerts.sets('recentSearchAlert', 'Alert Recent Search');
export const setShieldRegisterStatus = alerts.sets('shieldRegister', 'Shield Register Status');
