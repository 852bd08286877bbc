// @ts-check
import { call, find, make, notify, valuesOf } from './page.js';

/**
 * A form for each switch that a feature of the sandbox brings.
 * @param {string} desk
 */
export async function showSwitches(desk) {
  /** @type {Record<string, Omit<import('@sandbox/feature').DeskSwitch, 'turn'>>} */
  const switches = await call('switches');
  for (const [name, { title, button, fields }] of Object.entries(switches)) {
    const inputs = Object.entries(fields).map(([field, { label, optional, hint = '' }]) =>
      make('label', {}, label, make('input', { name: field, required: !optional, placeholder: hint })),
    );
    const form = /** @type {HTMLFormElement} */ (
      make('form', { className: 'fields' }, ...inputs, make('button', { type: 'submit' }, button))
    );
    form.onsubmit = async (event) => {
      event.preventDefault();
      const { message } = await call(name, { method: 'POST', body: { ...valuesOf(form), desk } });
      notify(message);
    };
    find('switches', HTMLDivElement).append(
      make('section', { ariaLabel: title }, make('h2', {}, title), form),
    );
  }
}
