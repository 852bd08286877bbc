import type { Page } from '@playwright/test';
import type { Failure } from '@sandbox/faults';
import { ERROR_INFOID } from '@/constants/codes';
import { expect, type Phone, test } from './support/phone';
import { type Name, type Step, see, tap } from './support/steps';
import { goHome, inSight, isModalOpen, walk } from './support/walk';
import { WAYS } from './support/ways';
import { WRITES } from './support/writeWays';

const REASON = 'Not just now.';
/** Not a common code, which some calls treat as "no data". */
const REFUSAL: Failure = { kind: 'refusal', infoID: 'EXX001', infoMsg: REASON };
const STATUS: Failure = { kind: 'status', status: 503 };
const BROKEN: Failure = { kind: 'brokenJSON' };
const NO_MEMBERS: Failure = { kind: 'refusal', infoID: '0', data: {} };
const LOST: Failure = { kind: 'lostReply' };
const EXPIRY: Failure = { kind: 'refusal', infoID: ERROR_INFOID.SESSION_EXPIRE };

const RETRY = /Try Again$/;
const UNKNOWN = /No answer from the server|^Status unknown$/;
/** Told by the name of the write, because the client has logged in since. */
const NOT_CARRIED_OUT = /\w: Your session had expired, so this was not carried out\.$/;

/** Runs the steps while the calls to a path fail, until one has failed. */
async function meet(page: Page, phone: Phone, path: string, failure: Failure, steps: Step[]): Promise<void> {
  await phone.mend();
  await phone.fail(path, failure, 99);
  await Promise.all([page.waitForResponse((reply) => reply.url().endsWith(path)), walk(page, steps)]);
}

async function expectCalm(page: Page): Promise<void> {
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(inSight(page, /\b(undefined|NaN|null|\[object)\b/)).toBeHidden();
}

let errors: Error[];
test.beforeEach(({ page }) => {
  test.slow();
  errors = [];
  page.on('pageerror', (error) => errors.push(error));
});
test.afterEach(async ({ phone }) => {
  // Failed calls are recorded too; these are the screens that could not be drawn.
  const crashes = (await phone.crashes()).filter(
    (record) => 'context' in record && record.context.startsWith('Drawing'),
  );
  expect([...errors, ...crashes]).toEqual([]);
});

type WayName = keyof typeof WAYS;

/** These take a reply without its list for an empty one: what then shows. */
const SAYS_EMPTY: Partial<Record<WayName, Name>> = {
  'option chain': 'No data available',
  peers: 'No Data Available',
  'key parameters of peers': 'No Data Available',
  'performance of peers': 'No Data Available',
  instalments: 'No instalments yet',
  discrepancies: 'No discrepancies',
  margin: 'No data available',
};
/** These ask until they have their answer, and then no more. */
const ASKS_ONCE: string[] = ['alert form', 'watchlist'] satisfies WayName[];

for (const [name, { steps, shows, loads, clientKind }] of Object.entries(WAYS)) {
  if (!loads) continue;
  test(`${name}: a load that fails can be tried again, and an expiry leads to the login`, async ({
    page,
    phone,
  }) => {
    const retry = tap(RETRY);
    const empty = SAYS_EMPTY[name as WayName];
    await phone.enter(clientKind);

    for (const failure of [REFUSAL, STATUS, BROKEN, LOST, NO_MEMBERS]) {
      await test.step(JSON.stringify(failure), async () => {
        await meet(page, phone, loads, failure, failure === REFUSAL ? steps : retry);
        if (failure === BROKEN) {
          // The question's only button ends the app; the back key declines it.
          await phone.button('EXIT').waitFor();
          await phone.pressBack();
          await expect(phone.button('EXIT')).toBeHidden();
        }
        await expectCalm(page);
        const accepted = failure === NO_MEMBERS && empty;
        await expect(inSight(page, accepted || RETRY)).toBeVisible();
        if (accepted) await expect(inSight(page, RETRY)).toBeHidden();
      });
    }

    let askAgain = retry;
    if (!ASKS_ONCE.includes(name)) {
      await phone.mend();
      if (empty) await goHome(page, phone);
      await walk(page, empty ? steps : retry, see(shows));
      await expectCalm(page);
      await expect(inSight(page, RETRY)).toBeHidden();

      const pulls = !(await isModalOpen(page)) && (await phone.button('Refresh').isVisible());
      if (!pulls) await goHome(page, phone);
      askAgain = pulls ? tap('Refresh') : steps;
    }
    // A sheet may make the call before the last step.
    await Promise.race([meet(page, phone, loads, EXPIRY, askAgain), phone.button('LOGIN').waitFor()]);
    await expect(phone.button('LOGIN')).toBeVisible();
    await expectCalm(page);
  });
}

for (const [name, { path, steps, clientKind, before = [], refused = REASON, booked }] of Object.entries(
  WRITES,
)) {
  const isAboutPassword = name === 'a changed password';
  const isTracked = name === 'an executed basket' || !/basket|watchlist|report|T-PIN|password/.test(name);
  test(`${name}: every outcome is told, and nothing is sent twice`, async ({ page, phone }) => {
    let sent = 0;
    page.on('request', (request) => {
      if (request.url().endsWith(path)) sent += 1;
    });
    const client = await phone.enter(clientKind);
    await walk(page, before);
    await goHome(page, phone);
    const books = await phone.books(client.loginID);
    sent = 0;

    const outcomes: [Failure, told?: Name][] = [
      [REFUSAL, refused],
      [STATUS, UNKNOWN],
      [BROKEN, UNKNOWN],
      [NO_MEMBERS],
      [EXPIRY, 'LOGIN'],
      // Last, because the call is carried out, and may remove what the steps need.
      [LOST, UNKNOWN],
    ];
    for (const [tries, [failure, told]] of outcomes.entries()) {
      await test.step(JSON.stringify(failure), async () => {
        await meet(page, phone, path, failure, steps);
        if (told) await expect(inSight(page, told)).toBeVisible();
        await expectCalm(page);
        if (failure === EXPIRY && isAboutPassword) await walk(page, see(NOT_CARRIED_OUT), tap('OK'));
        if (failure === EXPIRY) await phone.comeBack(client);
        if (failure === EXPIRY && isTracked) await walk(page, see(NOT_CARRIED_OUT));
        await goHome(page, phone);
        expect(sent).toBe(tries + 1);
      });
    }
    booked?.(books, await phone.books(client.loginID));
  });
}
