import type { Asker } from '@sandbox/answer';
import type { Client } from '@sandbox/clients/accounts';
import { broadcastInfo } from '@sandbox/feed/feedAddresses';
import type { Phone, Session } from '@sandbox/phones/phones';
import { refuseExpired } from '@sandbox/refusal';
import { flagText } from '@/services/api/serverCall';
import type { ClientReply } from '@/services/session/sessionCalls';

export function openSession(phone: Phone, client: Client): void {
  const asksMore = client.road === 'otp' || client.road === 'dateOfBirth' || client.road === 'pan';
  phone.session = { client, complete: !asksMore };
  phone.expired = false;
}

/** The session of a client who gave the password, with or without the second factor. */
export function openedSession(phone: Phone): Session {
  return phone.session ?? refuseExpired();
}

export function clientReply(client: Client, asker: Asker): ClientReply {
  const { road } = client;
  return {
    userName: client.name,
    broadcastInfo: broadcastInfo(asker),
    ...tabFlags(client),
    is2FAEnabled: true,
    is2FAMandatory: road !== 'fewTabs',
    allowedMkdSegIDs: ['1', '3', '2', '5', '7', '13', '38'],
    productType: ['DELIVERY', 'INTRADAY', 'CARRYFORWARD'],
    showRiskPopup: flagText(road === 'riskDisclosure'),
    showOTPScreen: flagText(road === 'otp'),
    isOTP2FAReqd: road === 'otp',
    mobileNumber: client.mobileNumber.replace(/^\d{6}/, 'XXXXXX'),
    showPANScreen: flagText(road === 'dateOfBirth' || road === 'pan'),
  };
}

export function tabFlags({ road }: Client) {
  const shown = road !== 'fewTabs';
  return { isGTDEnabled: shown, showBasketTab: shown, showEsipTab: shown };
}

export function secureLoginFlags({ fingerprint }: Client) {
  return {
    fingerprintRegistered: flagText(fingerprint.registered),
    fingerprintActive: flagText(fingerprint.active),
  };
}
