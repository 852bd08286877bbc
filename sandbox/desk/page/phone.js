// @ts-check
import { find, notify } from './page.js';

const frame = find('phone', HTMLIFrameElement);

/**
 * @param {string} deskID
 * @param {string} [as] what the app is started as, as the query of its address
 */
export function startPhone(deskID, as) {
  const address = `/phone/${deskID}/`;
  frame.src = as ? `${address}?${as}` : address;
}

/** @param {{ type: 'backKey' | 'network' } | { type: 'appState', state: 'active' | 'background' }} message */
export function tellPhone(message) {
  frame.contentWindow?.postMessage(message, location.origin);
}

/**
 * Types the client's login ID and password into the login screen.
 * @param {{ loginID: string, password: string }} client
 */
export function fillIn({ loginID, password }) {
  const inputs = [...(frame.contentDocument?.querySelectorAll('input') ?? [])].filter(
    (input) => input.checkVisibility?.() ?? true,
  );
  const passwordField = inputs.find(
    (input) => input.autocomplete.includes('password') || input.type === 'password',
  );
  const loginField = inputs.find((input) => input !== passwordField);
  if (!passwordField || !loginField) return notify('The phone does not show the login screen.');
  type(loginField, loginID);
  type(passwordField, password);
}

/**
 * The app listens to typing, not to the field's value.
 * @param {HTMLInputElement} input
 * @param {string} text
 */
function type(input, text) {
  const view = /** @type {typeof globalThis} */ (/** @type {unknown} */ (frame.contentWindow));
  Object.getOwnPropertyDescriptor(view.HTMLInputElement.prototype, 'value')?.set?.call(input, text);
  input.dispatchEvent(new view.Event('input', { bubbles: true }));
}
