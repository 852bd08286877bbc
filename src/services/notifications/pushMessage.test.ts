import { expect, test } from 'vitest';
import { outcomeOfTap, waitingContent, waitingPage, waitingScreen } from './pushMessage';

const page = { click_action: 'URL_REDIRECTION', actions: '["https://example.com/offer"]' };
const loggedIn = { busy: false, watchlistShown: true };
const loggingIn = { busy: false, watchlistShown: false };
const paying = { busy: true, watchlistShown: true };

test.each([
  ['a page', page, loggedIn, { kind: 'openPage', address: 'https://example.com/offer' }],
  ['a page before the login', page, loggingIn, { kind: 'openPage', address: 'https://example.com/offer' }],
  ['a page that is a script', { ...page, actions: '["javascript:alert(1)"]' }, loggedIn, { kind: 'ignore' }],
  ['a page without an address', { ...page, actions: '[]' }, loggedIn, { kind: 'ignore' }],
  ['a page with a broken list', { ...page, actions: 'https://' }, loggingIn, { kind: 'ignore' }],
  ['a page without a list', { click_action: 'URL_REDIRECTION' }, loggedIn, { kind: 'ignore' }],
  ['an order', { click_action: 'ORDERBOOK' }, loggedIn, { kind: 'openScreen', screen: 'Orders Base' }],
  ['an order before the login', { click_action: 'ORDERBOOK' }, loggingIn, { kind: 'wait' }],
  ['an order while paying', { click_action: 'ORDERBOOK' }, paying, { kind: 'ignore' }],
  ['an unknown code', { click_action: 'ELSEWHERE' }, loggedIn, { kind: 'ignore' }],
  ['no action', { click_action: '' }, loggingIn, { kind: 'ignore' }],
])('a tap on %s', (_, data, state, outcome) => {
  expect(outcomeOfTap(data, state)).toEqual(outcome);
});

test.each([
  ['a page', waitingContent(page), 'https://example.com/offer', ''],
  ['a screen', waitingContent({ click_action: 'HOMEPAGE' }), undefined, 'Watchlist'],
  ['nothing', '', undefined, ''],
  ['broken JSON', '{"data":', undefined, ''],
  ['another record', '[1]', undefined, ''],
])('%s that waits', (_, content, address, screen) => {
  expect(waitingPage(content)).toBe(address);
  expect(waitingScreen(content)).toBe(screen);
});
