/*
 * Keeps who is logged in, which tabs are offered and how far the server's clock is ahead. An
 * accepted login fills the names and tabs in one action, and single fields can be changed later.
 * If a reply at phone time 3000 says '5000', `serverAhead` becomes 2000; a time that isn't a
 * number gives 0.
 */
import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const login = makeSlice({
  loginID: '',
  cusName: '',
  /** How many milliseconds the server's clock is ahead of the phone's. */
  serverAhead: 0,
  showGtcTab: false,
  showBasketTab: false,
  showEsipTab: false,
  /** The second factor can't be skipped. */
  is2FAMandatory: true,
  showRiskDiscPopUp: false,
});

export const loginReducer = login.reducer;

// This also puts the clock difference back to 0 and makes the second factor mandatory again.
login.resetsOn(SESSION_ENDS);

export interface OfferedTabs {
  showGtcTab: boolean;
  showBasketTab: boolean;
  showEsipTab: boolean;
}

interface LoginDetails extends OfferedTabs {
  loginId: string;
  cusNm: string;
  showRiskDiscPopUp?: boolean;
}

/** A login was accepted. */
export const loginDetails = login.changes(
  'loginDetails',
  ({ cusNm, showRiskDiscPopUp = false, ...details }: LoginDetails) => ({
    ...details,
    customerName: cusNm,
    showRiskDiscPopUp,
  }),
  ({ loginId, customerName, showGtcTab, showBasketTab, showEsipTab, showRiskDiscPopUp }) => ({
    loginID: loginId,
    cusName: customerName,
    showGtcTab,
    showBasketTab,
    showEsipTab,
    showRiskDiscPopUp,
  }),
);
export const saveLoginID = login.sets('loginID', 'saveLoginID');
export const saveUserName = login.sets('cusName', 'Save username');
export const store2faStatus = login.sets('is2FAMandatory', 'Close icon status');
export const showRiskDisclosurePopUp = login.sets('showRiskDiscPopUp', 'Risk Disclosure');
/**
 * The three members are picked by name because `replaces` copies whatever the action carries into
 * the state, so further members of the argument would end up there too.
 */
export const orderBookTabsVisibility = login.replaces(
  'Save Gtc Preference',
  ({ showGtcTab, showBasketTab, showEsipTab }: OfferedTabs) => ({ showGtcTab, showBasketTab, showEsipTab }),
);

/** Takes the time from a reply, in milliseconds since 1970. */
export const ServerTime = login.replaces('Server Time', (serverTime: string) => ({
  serverAhead: Number(serverTime) - Date.now() || 0,
}));
