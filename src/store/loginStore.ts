import { makeSlice } from './makeSlice';
import { invalidAppId, invalidSessionID, logout } from './resetActions';

const login = makeSlice({
  loginID: '',
  cusName: '',
  /** Biometric login is switched on for this phone. */
  fpEnable: false,
  /** Biometric login is known to the server. */
  fpRegistered: false,
  mpinRegistered: false,
  forgotMpin: false,
  /** What the device lock said at start-up, a text of FINGERPRINT_MSG. */
  userSession: '',
  invalidSession: false,
  invalidAppID: false,
  /** The sensor's kind as the phone names it; only iOS does. */
  biometricTypeCheck: '',
  orderbookFocus: false,
  marketsFocus: false,
  researchFocus: false,
  holdingsFocus: false,
  /** Milliseconds since 1970, as the last reply gave them. */
  serverTime: '',
  showGtcTab: false,
  showBasketTab: false,
  showEsipTab: false,
  /** Sheets may be shown. */
  modalVisibility: true,
  /** The second factor can't be skipped. */
  is2FAMandatory: true,
  /** A tapped notification that waits for the logged-in screens, as JSON; empty when none waits. */
  notificationContent: '',
  notiExtRedirection: false,
  showRiskDiscPopUp: false,
});

export const loginReducer = login.reducer;

login.resetsOn([logout]);
login.resetsOn([invalidSessionID], { invalidSession: true });
login.resetsOn([invalidAppId], { invalidAppID: true });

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
    userSession: '',
    invalidSession: false,
  }),
);
export const saveLoginID = login.sets('loginID', 'saveLoginID', 'userID');
export const saveUserName = login.sets('cusName', 'Save username', 'usernmame');
export const store2faStatus = login.sets('is2FAMandatory', 'Close icon status', 'value');
export const showRiskDisclosurePopUp = login.sets('showRiskDiscPopUp', 'Risk Disclosure');
export const orderBookTabsVisibility = login.replaces(
  'Save Gtc Preference',
  ({ showGtcTab, showBasketTab, showEsipTab }: OfferedTabs) => ({ showGtcTab, showBasketTab, showEsipTab }),
);

export const registerAppID = login.replaces('registerAppId', () => ({ invalidAppID: false }));
export const saveUserSession = login.sets('userSession', 'Save User Session', 'info');
export const biometricTypeCheckSave = login.sets(
  'biometricTypeCheck',
  'BioMetric Type Check',
  'biometricType',
);
export const fpRegistered = login.replaces('fingerprintRegistered', () => ({ fpRegistered: true }));
export const fpEnable = login.replaces('fpEnabled', () => ({ fpEnable: true }));
export const forgotMpin = login.replaces('forgotMpin', (forgotten: boolean) => ({
  forgotMpin: forgotten,
  mpinRegistered: !forgotten,
}));

export const orderbookFocus = login.sets('orderbookFocus', 'Orderbook Focus', 'focus');
export const marketsFocus = login.sets('marketsFocus', 'Markets Focus', 'focus');
export const researchFocus = login.sets('researchFocus', 'Research Focus', 'focus');
export const holdingsFocus = login.sets('holdingsFocus', 'Holdings Focus', 'focus');

export const ServerTime = login.sets('serverTime', 'Server Time', 'time');
export const toggleModleVisibility = login.sets('modalVisibility', 'Modal Popup Visibility', 'visibility');
export const saveNotificationContent = login.sets('notificationContent', 'saveNotificationContent');
export const saveExternalRedirection = login.sets('notiExtRedirection', 'Save External Redirection');
