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
  /** The stored theme. */
  theme?: 'light' | 'dark';
}

/** A phone with its own desk ID, so that the desk's switches don't affect other tests. */
export class Phone {
  private readonly desk = randomUUID();

  constructor(private readonly page: Page) {}

  /** Starts or restarts the app. Default: on Android. */
  async start({ theme, ...system }: StartOptions = {}): Promise<void> {
    if (theme) {
      await this.page.addInitScript((name) => {
        localStorage.setItem(`sync|${new URL('.', location.href).href.slice(0, -1)}|Theme`, name);
      }, theme);
    }
    await this.page.goto(`/phone/${this.desk}/?${new URLSearchParams(system)}`);
  }

  /** Creates a new client. */
  async newClient(kind: ClientKind): Promise<TestClient> {
    const response = await this.page.request.post('/desk/clients', { data: { road: kind } });
    return response.json();
  }

  /** Calls the desk. */
  async turn(name: string, data: object = {}): Promise<void> {
    const response = await this.page.request.post(`/desk/${name}`, { data: { ...data, desk: this.desk } });
    if (!response.ok()) throw new Error(`The desk refused: ${await response.text()}`);
  }

  /** Makes the next calls whose path begins with this fail. */
  async fail(path: string, failure: Failure, times = 1): Promise<void> {
    await this.turn('faults', { ...failure, path, times });
  }

  /** Waits until all faults have been used up, or the rest would affect later calls. */
  async faultsMet(): Promise<void> {
    const waiting = () => this.page.request.get('/desk/faults', { params: { desk: this.desk } });
    await expect.poll(async () => (await waiting()).json()).toEqual([]);
  }

  /** Removes this phone's remaining faults. */
  async mend(): Promise<void> {
    await this.page.request.delete('/desk/faults', { params: { desk: this.desk } });
  }

  /** Sends a push message, once the app is connected. */
  async push(message: { title: string; clickAction: string }): Promise<void> {
    const send = () => this.page.request.post('/desk/push', { data: { ...message, desk: this.desk } });
    await expect.poll(async () => (await (await send()).json()).reached).toBeGreaterThan(0);
  }

  /** Opens the alerts by a notification, from any screen. */
  async followAlert(): Promise<void> {
    await this.push({ title: 'Price reached', clickAction: 'MNU_ALERTS' });
    await this.page.getByRole('button', { name: 'Price reached' }).tap();
  }

  /** The client's orders, trades, cash and funds in the sandbox, in paise. */
  async books(loginID: string): Promise<ReturnType<typeof describeBooks>> {
    return (await this.page.request.get(`/desk/books/${loginID}`)).json();
  }

  /** Executes the client's newest open order, or the given one, whole or in part. */
  async fill(loginID: string, orderID?: string, quantity?: number): Promise<void> {
    await this.turn('fill', { loginID, orderID, quantity });
  }

  /** The messages to this phone's clients, newest first. */
  async outbox(): Promise<Message[]> {
    return (await this.page.request.get('/desk/outbox', { params: { desk: this.desk } })).json();
  }

  /** Waits for it, because the app shows the field before the message is sent. */
  async oneTimePassword(): Promise<string> {
    await expect.poll(() => this.outbox()).not.toEqual([]);
    return (await this.outbox())[0]?.secret ?? '';
  }

  /** The parameters of each analytics event with this name, oldest first. Sent in batches, so poll for them. */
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

  /** Logs in on the login screen. */
  async logIn({ loginID, password }: Pick<TestClient, 'loginID' | 'password'>): Promise<void> {
    await this.page.getByLabel('Login ID').fill(loginID);
    await this.page.getByLabel('Password', { exact: true }).fill(password);
    await this.button('LOGIN').tap();
  }

  /** Logs in with a new client and enables biometric login. */
  async enter(kind: ClientKind = 'plain', options?: StartOptions): Promise<TestClient> {
    const [client] = await Promise.all([this.newClient(kind), this.start(options)]);
    await this.logIn(client);
    await this.giveSecondFactor(client);
    await this.button(kind === 'biometric' ? 'Accept' : 'ENABLE NOW').tap();
    await this.page.getByRole('tab', { name: 'WatchList' }).waitFor();
    return client;
  }

  /** Logs in again with a client who has enabled biometric login on this phone. */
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

  /** Opens an entry of the side menu. */
  async choose(entry: string): Promise<void> {
    await this.button('Menu').tap();
    await this.page.getByRole('menuitem', { name: entry, exact: true }).tap();
  }

  /** Android's back key. */
  async pressBack(): Promise<void> {
    await this.page.evaluate(() => window.postMessage({ type: 'backKey' }, location.origin));
  }

  /** Moves the app to the background or back. */
  async become(state: 'active' | 'background'): Promise<void> {
    await this.page.evaluate(
      (next) => window.postMessage({ type: 'appState', state: next }, location.origin),
      state,
    );
  }

  /** Joins another network. Its connections don't survive that. */
  async changeNetwork(): Promise<void> {
    await this.turn('drop-prices', { how: 'silent' });
    await this.page.evaluate(() => window.postMessage({ type: 'network' }, location.origin));
  }

  button(name: string | RegExp): Locator {
    return this.page.getByRole('button', { name, exact: true });
  }
}

export const test = base.extend<{ phone: Phone }>({
  phone: async ({ page, context }, use) => {
    await use(new Phone(page));
    // The app may still be loading something, and a reply that a journey alters would fail with the end of its test.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    // Otherwise the test tool resumes a paused clock while it resets the page, which now and then fails the next journey.
    if (await page.evaluate(() => 'isFake' in Date)) await page.clock.resume();
    // The next journey reuses the page, which is reset except for these.
    await Promise.all([context.setOffline(false), context.clearPermissions()]);
  },
});
