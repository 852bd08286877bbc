import { randomUUID } from 'node:crypto';
import type { Client } from '@sandbox/clients/accounts';

export interface Session {
  readonly client: Client;
  /** False until the second factor that the client's login asks for is answered. */
  complete: boolean;
  /** The one-time password sent last. */
  code?: string;
}

/** One installation of the app. Most calls name no client: the session belongs to the app ID. */
export interface Phone {
  readonly appID: string;
  /** The desk window that shows this phone; empty for real phones and emulators. */
  readonly deskID: string;
  session?: Session;
  /** The session was ended by the server, which the phone hears on its next call. */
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

  /** The windows in which this client is logged in. */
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

  /** Without a desk ID: every phone. */
  private of(deskID?: string): Phone[] {
    return [...this.byAppID.values()].filter((phone) => deskID === undefined || phone.deskID === deskID);
  }
}
