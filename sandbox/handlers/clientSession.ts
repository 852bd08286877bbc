/*
 * Opens and reads a phone's session and builds the parts of the login reply that depend on the
 * client. The client's `kind` decides which further screens are asked for and which tabs are
 * shown.
 */
import type { CallContext } from '@sandbox/answer';
import type { Client } from '@sandbox/clients/accounts';
import { broadcastInfo } from '@sandbox/feed/feedAddresses';
import type { Phone, Session } from '@sandbox/phones/phones';
import { refuseExpired } from '@sandbox/refusal';
import { flagText } from '@/services/api/serverCall';
import type { ClientReply } from '@/services/session/sessionCalls';

export function openSession(phone: Phone, client: Client): void {
  // These three kinds have a second step ahead of them, so their session starts out incomplete.
  const asksMore = client.kind === 'otp' || client.kind === 'dateOfBirth' || client.kind === 'pan';
  phone.session = { client, complete: !asksMore };
  phone.expired = false;
}

/** The session of a client who gave the password, with or without the second factor. */
export function openedSession(phone: Phone): Session {
  // An incomplete session is returned as well, so a caller that needs a finished login must look
  // at `complete`.
  return phone.session ?? refuseExpired();
}

export function clientReply(client: Client, context: CallContext): ClientReply {
  const { kind } = client;
  // The first six digits of the mobile number are masked, which leaves four of ten. The PAN screen
  // also serves the `dateOfBirth` kind.
  return {
    userName: client.name,
    broadcastInfo: broadcastInfo(context),
    ...tabFlags(client),
    is2FAEnabled: true,
    is2FAMandatory: kind !== 'fewTabs',
    allowedMkdSegIDs: ['1', '3', '2', '5', '7', '13', '38'],
    productType: ['DELIVERY', 'INTRADAY', 'CARRYFORWARD'],
    showRiskPopup: flagText(kind === 'riskDisclosure'),
    showOTPScreen: flagText(kind === 'otp'),
    isOTP2FAReqd: kind === 'otp',
    mobileNumber: client.mobileNumber.replace(/^\d{6}/, 'XXXXXX'),
    showPANScreen: flagText(kind === 'dateOfBirth' || kind === 'pan'),
  };
}

/**
 * The three tabs are shown or hidden together.
 */
export function tabFlags({ kind }: Client) {
  const shown = kind !== 'fewTabs';
  return { isGTDEnabled: shown, showBasketTab: shown, showEsipTab: shown };
}

export function secureLoginFlags({ fingerprint }: Client) {
  return {
    fingerprintRegistered: flagText(fingerprint.registered),
    fingerprintActive: flagText(fingerprint.active),
  };
}
