// @ts-check

/**
 * The element of this page with the ID.
 * @template {HTMLElement} Kind
 * @param {string} id
 * @param {new () => Kind} kind
 * @returns {Kind}
 */
export function find(id, kind) {
  const element = document.getElementById(id);
  if (!(element instanceof kind)) throw new Error(`The page has no ${id}`);
  return element;
}

/**
 * @param {string} tag
 * @param {Record<string, unknown>} properties
 * @param {(Node | string)[]} children
 */
export function make(tag, properties = {}, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

/**
 * A value that a press copies.
 * @param {string} text
 */
export function copyable(text) {
  const copy = () =>
    navigator.clipboard?.writeText(text).then(
      () => notify(`Copied ${text}`),
      () => notify('The browser does not let this page copy.'),
    );
  return make('button', { type: 'button', className: 'value', title: 'Copy', onclick: copy }, text);
}

let hiding = 0;

/** @param {string} text */
export function notify(text) {
  const notice = find('notice', HTMLOutputElement);
  notice.textContent = text;
  notice.hidden = false;
  clearTimeout(hiding);
  hiding = window.setTimeout(() => {
    notice.hidden = true;
  }, 2500);
}

/**
 * @param {string} path
 * @param {{ method?: string; body?: object }} [options]
 */
export async function call(path, { method = 'GET', body } = {}) {
  const reply = await fetch(`/desk/${path}`, {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  const answer = await reply.json();
  if (!reply.ok) {
    notify(answer.message);
    throw new Error(answer.message);
  }
  return answer;
}

/**
 * What a form holds, without the fields that are hidden or empty.
 * @param {HTMLFormElement} form
 */
export function valuesOf(form) {
  const shown = [...new FormData(form)].filter(([name, value]) => {
    const field = form.elements.namedItem(name);
    return value !== '' && field instanceof HTMLElement && !field.closest('[hidden]');
  });
  return Object.fromEntries(shown);
}
