// @ts-check
import { offerBooks } from './books.js';
import { call, copyable, find, make } from './page.js';
import { fillIn } from './phone.js';

/** @typedef {{ loginID: string, password: string, road: string, title: string, mobileNumber: string, dateOfBirth: string, pan: string }} Client */
/** @typedef {{ at: number, loginID: string, to: string, text: string, secret?: string }} Message */
/** @typedef {{ path: string, kind: string, times: number }} Fault */

const clients = find('clients', HTMLUListElement);
const outbox = find('outbox', HTMLUListElement);
const faults = find('faults', HTMLUListElement);

/** What these clients need beside the password. */
const ALSO_NEEDED = { dateOfBirth: 'dateOfBirth', pan: 'pan', blocked: 'mobileNumber' };

export async function showClients() {
  /** @type {Client[]} */
  const all = await call('clients');
  clients.replaceChildren(...all.map(clientRow));
  offerBooks(all.map(({ loginID }) => loginID));
}

/** @param {Client} client */
function clientRow(client) {
  const needed = ALSO_NEEDED[/** @type {keyof typeof ALSO_NEEDED} */ (client.road)];
  const more = needed ? [' ', copyable(client[/** @type {keyof Client} */ (needed)])] : [];
  return make(
    'li',
    {},
    make('p', {}, copyable(client.loginID), ' ', copyable(client.password), ...more),
    make('button', { type: 'button', onclick: () => fillIn(client) }, 'Fill in'),
    make('p', { className: 'hint' }, client.title),
  );
}

/** @type {number | undefined} */
let newest;

/** @param {string} deskID */
export async function showOutbox(deskID) {
  /** @type {Message[]} */
  const messages = await call(`outbox?desk=${deskID}`);
  const at = messages[0]?.at ?? 0;
  if (at === newest) return;
  const arrived = newest !== undefined;
  newest = at;
  find('outbox-empty', HTMLParagraphElement).hidden = messages.length > 0;
  outbox.replaceChildren(...messages.map(messageRow));
  // A client's password may have been reset.
  await showClients();
  // In a low window the outbox may be out of sight, and the client on the phone waits for the code.
  if (arrived) outbox.firstElementChild?.scrollIntoView({ block: 'nearest' });
}

/** @param {Message} message */
function messageRow({ at, loginID, to, text, secret }) {
  const time = new Date(at).toLocaleTimeString();
  return make(
    'li',
    {},
    make('p', {}, text),
    secret ? copyable(secret) : '',
    make('p', { className: 'hint' }, `${time}, ${loginID}, to ${to}`),
  );
}

/** @param {string} deskID */
export async function showFaults(deskID) {
  /** @type {Fault[]} */
  const waiting = await call(`faults?desk=${deskID}`);
  const rows = waiting.map(({ path, kind, times }) =>
    make('li', {}, make('p', {}, `${path || 'Every call'}: ${kind}`), make('span', {}, `${times} to come`)),
  );
  faults.replaceChildren(...rows);
  find('clear-faults', HTMLButtonElement).hidden = waiting.length === 0;
}
