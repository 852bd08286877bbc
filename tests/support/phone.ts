import { randomUUID } from 'node:crypto';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { ClientKind, describeClient } from '@sandbox/clients/accounts';
import type { Failure } from '@sandbox/faults';
import type { describeBooks } from '@sandbox/handlers/books';
import type { Message } from '@sandbox/outbox';
import type { TelemetryRecord } from '@/platform/telemetryRecords';

export { expect };

type TestClient = ReturnType<typeof describeClient>;

interface StartOptions {
  os?: 'ios';
  osVersion?: string;
  /** As if the client had chosen it in an earlier run. */
  theme?: 'light' | 'dark';
}

/** A phone in the sandbox that no other test has: the desk's switches reach it alone. */
export class Phone {
  private readonly desk = randomUUID();

  constructor(private readonly page: Page) {}

  /** Starts the app, or starts it again; on an Android phone unless told otherwise. */
  async start({ theme, ...system }: StartOptions = {}): Promise<void> {
    if (theme) {
      await this.page.addInitScript((name) => {
        localStorage.setItem(`sync|${new URL('.', location.href).href.slice(0, -1)}|Theme`, name);
      }, theme);
    }
    await this.page.goto(`/phone/${this.desk}/?${new URLSearchParams(system)}`);
  }

  /** A client whom nobody has used yet. */
  async newClient(kind: ClientKind): Promise<TestClient> {
    const response = await this.page.request.post('/desk/clients', { data: { road: kind } });
    return response.json();
  }

  /** Turns a switch of the desk. */
  async turn(name: string, data: object = {}): Promise<void> {
    const response = await this.page.request.post(`/desk/${name}`, { data: { ...data, desk: this.desk } });
    if (!response.ok()) throw new Error(`The desk refused: ${await response.text()}`);
  }

  /** The next calls whose path begins like this go wrong. */
  async fail(path: string, failure: Failure, times = 1): Promise<void> {
    await this.turn('faults', { ...failure, path, times });
  }

  /** Waits until the faults have met their calls. One whose call is given up too early would meet the next. */
  async faultsMet(): Promise<void> {
    const waiting = () => this.page.request.get('/desk/faults', { params: { desk: this.desk } });
    await expect.poll(async () => (await waiting()).json()).toEqual([]);
  }

  /** Ends the faults that still wait for this phone. */
  async mend(): Promise<void> {
    await this.page.request.delete('/desk/faults', { params: { desk: this.desk } });
  }

  /** Sends a notification, once the app that may just have started listens for them. */
  async push(message: { title: string; clickAction: string }): Promise<void> {
    const send = () => this.page.request.post('/desk/push', { data: { ...message, desk: this.desk } });
    await expect.poll(async () => (await (await send()).json()).reached).toBeGreaterThan(0);
  }

  /** Leaves whatever is on the screen for the alerts, by a notification. */
  async followAlert(): Promise<void> {
    await this.push({ title: 'Price reached', clickAction: 'MNU_ALERTS' });
    await this.page.getByRole('button', { name: 'Price reached' }).tap();
  }

  /** The client's orders, trades, cash and funds as the broker has them; amounts are in paise. */
  async books(loginID: string): Promise<ReturnType<typeof describeBooks>> {
    return (await this.page.request.get(`/desk/books/${loginID}`)).json();
  }

  /** Fills the client's newest open order, or the one named, whole or in part. */
  async fill(loginID: string, orderID?: string, quantity?: number): Promise<void> {
    await this.turn('fill', { loginID, orderID, quantity });
  }

  /** What the broker has sent to this phone's clients, newest first. */
  async outbox(): Promise<Message[]> {
    return (await this.page.request.get('/desk/outbox', { params: { desk: this.desk } })).json();
  }

  /** The field for it is there before it has been sent. */
  async oneTimePassword(): Promise<string> {
    await expect.poll(() => this.outbox()).not.toEqual([]);
    return (await this.outbox())[0]?.secret ?? '';
  }

  /** The parameters of each analytics event of this name, oldest first. They come in batches: poll for them. */
  async events(name: string): Promise<object[]> {
    const records = await this.reported();
    return records.flatMap((each) => (each.kind === 'event' && each.name === name ? [each.parameters] : []));
  }

  /** The errors that the app has reported, oldest first. */
  async crashes(): Promise<TelemetryRecord[]> {
    return (await this.reported()).filter(({ kind }) => kind === 'crash');
  }

  private async reported(): Promise<TelemetryRecord[]> {
    return (await this.page.request.get('/desk/analytics', { params: { desk: this.desk } })).json();
  }

  /** Gives login ID and password on the login screen. */
  async logIn({ loginID, password }: Pick<TestClient, 'loginID' | 'password'>): Promise<void> {
    await this.page.getByLabel('Login ID').fill(loginID);
    await this.page.getByLabel('Password', { exact: true }).fill(password);
    await this.button('LOGIN').tap();
  }

  /** Into the app with a new client, through the enrolment of the device lock. */
  async enter(kind: ClientKind = 'plain', options?: StartOptions): Promise<TestClient> {
    const [client] = await Promise.all([this.newClient(kind), this.start(options)]);
    await this.logIn(client);
    await this.giveSecondFactor(client);
    await this.button(kind === 'biometric' ? 'Accept' : 'ENABLE NOW').tap();
    await this.page.getByRole('tab', { name: 'WatchList' }).waitFor();
    return client;
  }

  /** Into the app again, on the phone where this client has enrolled the device lock. */
  async comeBack(client: TestClient): Promise<void> {
    await this.logIn(client);
    await this.button('Accept').tap();
    await this.page.getByRole('tab', { name: 'WatchList' }).waitFor();
  }

  private async giveSecondFactor({ road: kind, dateOfBirth }: TestClient): Promise<void> {
    if (kind === 'otp') {
      await this.page.getByLabel('One-time password').focus();
      await this.page.keyboard.insertText(await this.oneTimePassword());
    } else if (kind === 'dateOfBirth' || kind === 'pan') {
      await this.page.getByLabel('Day of birth').focus();
      await this.page.keyboard.type(dateOfBirth);
    }
  }

  /** Takes an entry of the side menu. */
  async choose(entry: string): Promise<void> {
    await this.button('Menu').tap();
    await this.page.getByRole('menuitem', { name: entry, exact: true }).tap();
  }

  /** The phone's own back key. */
  async pressBack(): Promise<void> {
    await this.page.evaluate(() => window.postMessage({ type: 'backKey' }, location.origin));
  }

  /** Sends the app to the background, or brings it back. */
  async become(state: 'active' | 'background'): Promise<void> {
    await this.page.evaluate(
      (next) => window.postMessage({ type: 'appState', state: next }, location.origin),
      state,
    );
  }

  button(name: string | RegExp): Locator {
    return this.page.getByRole('button', { name, exact: true });
  }
}

export const test = base.extend<{ phone: Phone }>({
  phone: async ({ page, context }, use) => {
    await use(new Phone(page));
    // The next journey gets the same page, emptied of all but these.
    await Promise.all([context.setOffline(false), context.clearPermissions()]);
  },
});
