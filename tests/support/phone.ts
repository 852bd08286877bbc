import { randomUUID } from 'node:crypto';
import { test as base, type Locator, type Page } from '@playwright/test';
import type { describeClient, Road } from '@sandbox/accounts';
import type { Message } from '@sandbox/outbox';

export { expect } from '@playwright/test';

type TestClient = ReturnType<typeof describeClient>;

/** A phone in the sandbox that no other test has: the desk's switches reach it alone. */
export class Phone {
  private readonly desk = randomUUID();

  constructor(private readonly page: Page) {}

  /** Starts the app, or starts it again; on an Android phone unless told otherwise. */
  async start(system: { os?: 'ios'; osVersion?: string } = {}): Promise<void> {
    await this.page.goto(`/phone/${this.desk}/?${new URLSearchParams(system)}`);
  }

  /** A client whom nobody has used yet. */
  async newClient(road: Road): Promise<TestClient> {
    const response = await this.page.request.post('/desk/clients', { data: { road } });
    return response.json();
  }

  /** Turns a switch of the desk. */
  async turn(name: 'faults' | 'expire' | 'forget-app' | 'update' | 'push', data: object = {}): Promise<void> {
    const response = await this.page.request.post(`/desk/${name}`, { data: { ...data, desk: this.desk } });
    if (!response.ok()) throw new Error(`The desk refused: ${await response.text()}`);
  }

  /** What the broker has sent to this phone's clients, newest first. */
  async outbox(): Promise<Message[]> {
    return (await this.page.request.get('/desk/outbox', { params: { desk: this.desk } })).json();
  }

  /** Gives login ID and password on the login screen. */
  async logIn({ loginID, password }: Pick<TestClient, 'loginID' | 'password'>): Promise<void> {
    await this.page.getByLabel('Login ID').fill(loginID);
    await this.page.getByLabel('Password', { exact: true }).fill(password);
    await this.button('LOGIN').click();
  }

  /** Into the app with a new client, through the enrolment of the device lock. */
  async enter(road: Road = 'plain'): Promise<TestClient> {
    const client = await this.newClient(road);
    await this.start();
    await this.logIn(client);
    await this.button('ENABLE NOW').click();
    await this.page.getByRole('tab', { name: 'WatchList' }).waitFor();
    return client;
  }

  /** Takes an entry of the side menu. */
  async choose(entry: string): Promise<void> {
    await this.button('Menu').click();
    await this.page.getByRole('menuitem', { name: entry, exact: true }).click();
  }

  /** The phone's own back key. */
  async pressBack(): Promise<void> {
    await this.page.evaluate(() => window.postMessage({ type: 'backKey' }, location.origin));
  }

  button(name: string): Locator {
    return this.page.getByRole('button', { name, exact: true });
  }
}

export const test = base.extend<{ phone: Phone }>({
  phone: async ({ page }, use) => {
    await use(new Phone(page));
  },
});
