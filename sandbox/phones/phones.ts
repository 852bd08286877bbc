import { randomUUID } from 'node:crypto';
import type { Client } from '@sandbox/clients/accounts';

export interface Session {
  readonly client: Client;
  /** False until the client has given the second factor, if one is needed. */
  complete: boolean;
  /** The one-time password sent last. */
  code?: string;
}

/** An installation of the app. Calls don't name the client: the session belongs to the app ID. */
export interface Phone {
  readonly appID: string;
  /** Identifies the browser tab that shows this phone. Empty for emulators and real phones. */
  readonly deskID: string;
  session?: Session;
  /** The server has ended the session. The next call is refused for that. */
  expired: boolean;
}

export class Phones {
  private readonly byAppID = new Map<string, Phone>();

  find(appID: unknown): Phone | undefined {
    return typeof appID === 'string' ? this.byAppID.get(appID) : undefined;
  }

  register(deskID: string): Phone {
    const phone: Phone = { appID: randomUUID(), deskID, expired: false };
    this.byAppID.set(phone.appID, phone);
    return phone;
  }

  /** The desk IDs of the phones on which this client is logged in. */
  desksOf(client: Client): Set<string> {
    return new Set(this.of().flatMap(({ session, deskID }) => (session?.client === client ? [deskID] : [])));
  }

  expire(deskID?: string): void {
    for (const phone of this.of(deskID)) {
      phone.expired ||= phone.session !== undefined;
      phone.session = undefined;
    }
  }

  forget(deskID?: string): void {
    for (const phone of this.of(deskID)) this.byAppID.delete(phone.appID);
  }

  /** Without a desk ID, all phones. */
  private of(deskID?: string): Phone[] {
    return [...this.byAppID.values()].filter((phone) => deskID === undefined || phone.deskID === deskID);
  }
}
