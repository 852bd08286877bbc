// @ts-check
import { call, copyable, find, make } from './page.js';

const choice = find('books-client', HTMLSelectElement);
const summary = find('books-summary', HTMLParagraphElement);
const orders = find('orders', HTMLUListElement);

const rupees = new Intl.NumberFormat('en-IN', { style: 'currency', currency: 'INR' });
/**
 * The client, orders and funds drawn last, as JSON.
 */
let shown = '';

/** @param {string[]} loginIDs */
export function offerBooks(loginIDs) {
  // Only IDs that aren't options yet are appended, so repeated calls leave the current choice
  // alone.
  const offered = new Set([...choice.options].map(({ value }) => value));
  choice.append(...loginIDs.filter((id) => !offered.has(id)).map((id) => make('option', { value: id }, id)));
}

choice.onchange = showBooks;

export async function showBooks() {
  const loginID = choice.value;
  /** @type {ReturnType<typeof import('@sandbox/handlers/books').describeBooks> | undefined} */
  const books = loginID ? await call(`books/${loginID}`) : undefined;
  // Rendering unchanged books would replace a button under the pointer.
  const state = JSON.stringify([loginID, books?.orders, books?.funds]);
  // Another client may have been chosen while the call was under way; the answer for the earlier
  // one is then dropped.
  if (loginID !== choice.value || state === shown) return;
  shown = state;

  summary.hidden = !books;
  // Reversed, so the order that the server lists last is on top. Without a chosen client this
  // empties the list.
  orders.replaceChildren(...(books?.orders ?? []).map((order) => orderRow(loginID, order)).reverse());
  if (!books) return;
  const { funds, trades, cash } = books;
  const counts = `${trades.length} trades, ${cash.length} cash entries`;
  const link = make('a', { href: `/desk/books/${loginID}`, target: '_blank' }, counts);
  // Funds come in paise: 1234550 is shown as ₹12,345.50.
  summary.replaceChildren(`${rupees.format(funds.available / 100)} available; `, link);
}

/**
 * @param {string} loginID
 * @param {ReturnType<typeof import('@sandbox/handlers/books').describeBooks>['orders'][number]} order
 */
function orderRow(loginID, { id, side, quantity, filled, symbol, details, status, product, leg }) {
  // Drawing the books again after the fill shows its result without waiting for the page's next
  // refresh.
  const fill = () => call('fill', { method: 'POST', body: { loginID, orderID: id } }).then(showBooks);
  // Orders in another status get an empty span in the button's place, so a row keeps its three
  // children.
  const fillable = status === 'pending' || status === 'queued';
  return make(
    'li',
    {},
    make('p', {}, `${side} ${filled}/${quantity} ${symbol} ${details}`),
    fillable ? make('button', { type: 'button', onclick: fill }, 'Fill') : make('span'),
    make('p', { className: 'hint' }, copyable(id), ` ${status}, ${leg ? 'leg' : product.toLowerCase()}`),
  );
}
