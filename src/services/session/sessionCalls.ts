import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { ConfigEntry } from '@/utils/appConfig';

/** Registration, configuration and every call that lets a client in, secures the login or ends it. */

export type AuthType = 'FINGERPRINT' | 'MPIN';

/** Where the price feed listens. */
export interface BroadcastInfo {
  ip: string;
  port: string;
}

/** What the server is told of the phone and the app; compared as text, so the order of members counts. */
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
  mandatory: boolean;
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

/** What a client who is being let in may see; absent switches are off. */
export interface TabFlags {
  isGTDEnabled?: boolean;
  showBasketTab?: boolean;
  showEsipTab?: boolean;
}

/** The client's record, after a password login and after a change of password. */
export interface ClientReply extends TabFlags {
  userName: string;
  broadcastInfo?: BroadcastInfo;
  is2FAEnabled?: boolean;
  is2FAMandatory?: boolean;
  allowedMkdSegIDs?: string[];
  productType?: string[];
  showRiskPopup?: FlagText;
  showOTPScreen?: FlagText;
  /** Asked for as soon as it is set to anything. */
  isOTP2FAReqd?: boolean | string;
  mobileNumber?: string;
  showPANScreen?: FlagText;
}

/** A refused login brings only its status and a remark. */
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

export const generateOtp = serverCall<Empty, Empty>(URL_PATHS.GENERATE_OTP);

/** The phone number or the PAN proves who asks; the other one is empty. */
export const forgotPasswordRequest = serverCall<{ userID: string; phoneNo: string; pan: string }, Empty>(
  URL_PATHS.FORGOT_PASSWORD,
  { encrypted: true, session: 'doubtfulIfRemembered' },
);

/** To the server this is a login as well. */
export const changePasswordRequest = serverCall<
  { userID: string; password: string; newPwd: string },
  ClientReply
>(URL_PATHS.CHANGE_PASSWORD, { encrypted: true, session: 'doubtful' });

/** A fingerprint has no digits: its `mpin` is empty. */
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

/** The one-time-password screen turns the central expiry on. */
export const getAdvanceLoginDetails = serverCall<Empty, AdvanceLoginDetails>(
  URL_PATHS.GET_ADVANCE_LOGIN_DETAILS,
  { encrypted: true, handlesExpiry: false },
);

/** An MPIN blocked after too many misses is answered as a success with this status. */
export interface MpinStatus {
  status?: string;
  remark?: string;
}

/** A blocked MPIN brings only its status and a remark. */
export interface SecureLoginReply extends TabFlags, MpinStatus {
  broadcastInfo?: BroadcastInfo;
  showRiskPopup?: FlagText;
  showRiskPopupEachLogin?: FlagText;
}

/** The login screen's biometric login turns the central expiry off. */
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

export const shieldRegister = serverCall<PushDevice, Empty>(URL_PATHS.SHEILD_REGISTER);
