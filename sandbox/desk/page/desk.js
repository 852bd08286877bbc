// @ts-check
import { showBooks } from './books.js';
import { chooseDeskID } from './deskID.js';
import './dragging.js';
import { showClients, showFaults, showOutbox } from './lists.js';
import { call, find, make, notify, valuesOf } from './page.js';
import { startPhone, tellPhone } from './phone.js';
import { showSwitches } from './switches.js';

const desk = await chooseDeskID();
startPhone(desk);

/**
 * @param {string} id
 * @param {(values: Record<string, unknown>) => unknown} send
 */
function onSubmit(id, send) {
  const form = find(id, HTMLFormElement);
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    send(valuesOf(form));
  });
}

onSubmit('new-client', async (body) => {
  const client = await call('clients', { method: 'POST', body });
  await showClients();
  find('clients', HTMLUListElement).lastElementChild?.scrollIntoView({ block: 'nearest' });
  notify(`${client.loginID} is ready.`);
});

const background = find('background', HTMLButtonElement);

/** @param {boolean} inBackground */
function setBackground(inBackground) {
  background.ariaPressed = String(inBackground);
  tellPhone({ type: 'appState', state: inBackground ? 'background' : 'active' });
}

find('back', HTMLButtonElement).onclick = () => tellPhone({ type: 'backKey' });
background.onclick = () => setBackground(background.ariaPressed !== 'true');
// A phone's connections don't survive this, and nobody tells the app.
find('network', HTMLButtonElement).onclick = async () => {
  await call('drop-prices', { method: 'POST', body: { desk, how: 'silent' } });
  tellPhone({ type: 'network' });
};
onSubmit('restart', ({ as }) => {
  background.ariaPressed = 'false';
  startPhone(desk, String(as));
});

for (const button of document.querySelectorAll('button[data-switch]')) {
  if (!(button instanceof HTMLButtonElement)) continue;
  button.onclick = async () => {
    const { switch: name, ...choice } = button.dataset;
    await call(String(name), { method: 'POST', body: { desk, ...choice } });
    notify('Done. The app notices on its next call.');
  };
}

/**
 * A choice that lasts, also when this page is loaded again.
 * @param {string} id of the list, and path of its calls
 * @param {string} field
 */
async function bindChoice(id, field) {
  const list = find(id, HTMLSelectElement);
  list.onchange = () => call(id, { method: 'POST', body: { desk, [field]: list.value } });
  list.value = (await call(`${id}?desk=${desk}`))[field];
}
await Promise.all([bindChoice('prices', 'state'), bindChoice('update', 'offer')]);

const fault = find('fault', HTMLFormElement);
function showFaultFields() {
  const { value } = /** @type {HTMLSelectElement} */ (fault.elements.namedItem('kind'));
  for (const field of fault.querySelectorAll('label[data-for]')) {
    field.toggleAttribute('hidden', field.getAttribute('data-for') !== value);
  }
}
fault.addEventListener('change', showFaultFields);
showFaultFields();
onSubmit('fault', async (body) => {
  try {
    body.data &&= JSON.parse(String(body.data));
  } catch {
    return notify('The data is no JSON.');
  }
  await call('faults', { method: 'POST', body: { ...body, desk } });
  await showFaults(desk);
});
find('clear-faults', HTMLButtonElement).onclick = async () => {
  await call(`faults?desk=${desk}`, { method: 'DELETE' });
  await showFaults(desk);
};

onSubmit('push', async (body) => {
  const { reached } = await call('push', { method: 'POST', body: { ...body, desk } });
  notify(reached ? 'Sent.' : 'The phone is not listening for messages.');
});

/** @type {Record<string, string>} */
const kinds = await call('roads');
const kindChoice = find('new-client', HTMLFormElement).elements.namedItem('road');
/** @type {HTMLSelectElement} */ (kindChoice).append(
  ...Object.entries(kinds).map(([value, title]) => make('option', { value }, title)),
);
await Promise.all([showClients(), showSwitches(desk)]);

async function refresh() {
  if (!document.hidden) await Promise.all([showOutbox(desk), showFaults(desk), showBooks()]).catch(() => {});
  setTimeout(refresh, 1000);
}
await refresh();

// Before this, submitting a form would have reloaded the page, and a list that came late would have moved the buttons
// away from a press.
document.body.inert = false;
