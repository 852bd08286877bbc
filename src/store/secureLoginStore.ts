import { loginDetails } from './loginStore';
import { makeSlice } from './makeSlice';
import { anotherClient, SESSION_ENDS } from './resetActions';

/** Biometric and MPIN login. */
const secureLogin = makeSlice({
  /** Biometric login is switched on for this phone. */
  fpEnable: false,
  /** Biometric login is known to the server. */
  fpRegistered: false,
  mpinRegistered: false,
  forgotMpin: false,
  /** What the device lock said at start-up, a text of FINGERPRINT_MSG. */
  userSession: '',
  /** The sensor's kind as the phone names it; only iOS does. */
  biometricTypeCheck: '',
});

export const secureLoginReducer = secureLogin.reducer;

secureLogin.resetsOn(SESSION_ENDS);
secureLogin.follows(loginDetails, { userSession: '' });
secureLogin.follows(anotherClient, { mpinRegistered: false });

export const saveUserSession = secureLogin.sets('userSession', 'Save User Session');
export const biometricTypeCheckSave = secureLogin.sets('biometricTypeCheck', 'BioMetric Type Check');
export const fpRegistered = secureLogin.replaces('fingerprintRegistered', () => ({ fpRegistered: true }));
export const fpEnable = secureLogin.replaces('fpEnabled', () => ({ fpEnable: true }));
export const forgotMpin = secureLogin.replaces('forgotMpin', (forgotten: boolean) => ({
  forgotMpin: forgotten,
  mpinRegistered: !forgotten,
}));
