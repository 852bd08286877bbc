import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { ConfigEntry } from '@/utils/appConfig';
import type { Flag } from '@/utils/flags';

/** The calls for registration, configuration, login and logout. */

export type AuthType = 'FINGERPRINT' | 'MPIN';

/** Where the price feed listens. */
export interface BroadcastInfo {
  ip: string;
  port: string;
}

/** Describes the phone and the app. Compared as text, so the order of the members matters. */
export interface DeviceRecord {
  software: { osType: string; osVendor: string; osName: string; osVersion: string };
  network: { imsi: string; gps: string; wlan: string; cellular: string };
  hardware: {
    keyboard: string;
    screen: string;
    model: string;
    imei: string;
    display: string;
    vendor: string;
    deviceType: string;
  };
  app: { version: string; name: string; channel: string; build: string };
}

/** Sent with an app ID of its own: see `registrationRequest`. */
export const initRequest = serverCall<DeviceRecord, { appID: string }>(URL_PATHS.INIT);

export type { ConfigEntry };

/** Present while a newer app is offered. */
export interface VersionDetail {
  url: string;
  mandatory: Flag;
  releaseNotes: string;
}

export interface ConfigReply {
  app?: { config?: ConfigEntry[] };
  versionDetail?: VersionDetail;
}

export const configRequest = serverCall<{ message: '0'; app: '0' }, ConfigReply>(URL_PATHS.CONFIG);

export interface SessionValidationReply {
  fingerprintRegistered?: FlagText;
  fingerprintActive?: FlagText;
  mpinRegistered?: FlagText;
  mpinActive?: FlagText;
}

export const getSessionValidation = serverCall<Empty, SessionValidationReply>(
  URL_PATHS.GET_SESSION_VALIDATION,
  { encrypted: true },
);

/** Optional tabs that the client may see. A missing flag means no. */
export interface TabFlags {
  isGTDEnabled?: Flag;
  showBasketTab?: Flag;
  showEsipTab?: Flag;
}

/** The client's data, after a password login or a change of password. */
export interface ClientReply extends TabFlags {
  userName: string;
  broadcastInfo?: BroadcastInfo;
  is2FAEnabled?: Flag;
  is2FAMandatory?: Flag;
  allowedMkdSegIDs?: string[];
  productType?: string[];
  showRiskPopup?: FlagText;
  showOTPScreen?: FlagText;
  /** Required if this has any value at all. */
  isOTP2FAReqd?: boolean | string;
  mobileNumber?: string;
  showPANScreen?: FlagText;
}

/** A refused login has only a status and a remark. */
export type LoginReply = Partial<ClientReply> & {
  /** "OK", "ACCOUNT_BLOCKED", "PASSWORD_EXPIRED" or a status that this version doesn't know. */
  logonStatus: string;
  remark?: string;
};

export const loginRequest = serverCall<{ userID: string; password: string }, LoginReply>(URL_PATHS.LOGIN, {
  encrypted: true,
  handlesExpiry: false,
  session: 'doubtful',
});

/** The one-time password, the date of birth as DDMMYYYY, or the PAN. */
export const twoFactorRequest = serverCall<{ token: string }, Empty>(URL_PATHS.TWOFACTORAUTHENTICATION, {
  encrypted: true,
  session: 'certain',
});

export const generateOtp = serverCall<Empty, Empty>(URL_PATHS.GENERATE_OTP, { session: 'certain' });

/** The client proves their identity by phone number or PAN; the other one is empty. */
export const forgotPasswordRequest = serverCall<{ userID: string; phoneNo: string; pan: string }, Empty>(
  URL_PATHS.FORGOT_PASSWORD,
  { encrypted: true, session: 'doubtfulIfRemembered' },
);

/** Also logs the client in. */
export const changePasswordRequest = serverCall<
  { userID: string; password: string; newPwd: string },
  ClientReply
>(URL_PATHS.CHANGE_PASSWORD, { encrypted: true, session: 'doubtful' });

/** `mpin` is empty for a fingerprint. */
export interface SecureLogin {
  authType: AuthType;
  mpin: string;
}

export const advanceLoginRegistration = serverCall<SecureLogin, Empty>(URL_PATHS.ADVANCE_LOGIN_REGISTRATION, {
  encrypted: true,
  session: 'certain',
});

export interface AdvanceLoginDetails {
  fingerprintRegistered?: FlagText;
  fingerprintActive?: FlagText;
  isRegistered?: FlagText;
}

/** The one-time-password screen overrides `handlesExpiry`. */
export const getAdvanceLoginDetails = serverCall<Empty, AdvanceLoginDetails>(
  URL_PATHS.GET_ADVANCE_LOGIN_DETAILS,
  { encrypted: true, handlesExpiry: false },
);

/** After too many wrong attempts, the reply is a success with this status. */
export interface MpinStatus {
  status?: string;
  remark?: string;
}

/** For a blocked MPIN, the reply has only a status and a remark. */
export interface SecureLoginReply extends TabFlags, MpinStatus {
  broadcastInfo?: BroadcastInfo;
  showRiskPopup?: FlagText;
  showRiskPopupEachLogin?: FlagText;
}

/** The login screen's biometric login overrides `handlesExpiry`. */
export const getAdvanceLoginAuth = serverCall<SecureLogin, SecureLoginReply>(
  URL_PATHS.ADVANCE_LOGIN_AUTHENTICATION,
  { session: 'certain' },
);

export const advanceLoginEnable = serverCall<
  { authType: AuthType; active: FlagText; mpin: string },
  MpinStatus
>(URL_PATHS.ADVANCE_LOGIN_ENABLE_DISABLE, { session: 'certain' });

export const forgotMpinRequest = serverCall<{ mpin: string }, Empty>(URL_PATHS.FORGOT_MPIN, {
  session: 'certain',
});

export const logoutRequest = serverCall<Empty, Empty>(URL_PATHS.LOGOUT, { session: 'certain' });

export interface PushDevice {
  user: string;
  appVersion: string;
  build: 'android' | 'iphone';
  deviceToken: string;
  userType: '';
}

export const shieldRegister = serverCall<PushDevice, Empty>(URL_PATHS.SHEILD_REGISTER, { server: 'alerts' });
