import { expect, test } from 'vitest';
import { outcomeOfTap, waitingContent, waitingPage, waitingScreen } from './pushMessage';

const page = { click_action: 'URL_REDIRECTION', actions: '["https://example.com/offer"]' };
const order = { click_action: 'ORDERBOOK' };
const loggedIn = { shownBy: 'app', busy: false, watchlistShown: true } as const;
const loggingIn = { shownBy: 'app', busy: false, watchlistShown: false } as const;
const paying = { shownBy: 'app', busy: true, watchlistShown: true } as const;

test.each([
  ['a page', page, loggedIn, { kind: 'openPage', address: 'https://example.com/offer' }],
  ['a page before the login', page, loggingIn, { kind: 'openPage', address: 'https://example.com/offer' }],
  ['a page that is a script', { ...page, actions: '["javascript:alert(1)"]' }, loggedIn, { kind: 'ignore' }],
  [
    'a page on an open line',
    { ...page, actions: '["http://example.com"]' },
    loggedIn,
    { kind: 'openPage', address: 'http://example.com' },
  ],
  [
    'a page of the store',
    { ...page, actions: '["market://details?id=a"]' },
    loggingIn,
    { kind: 'openPage', address: 'market://details?id=a' },
  ],
  ['a payment link', { ...page, actions: '["upi://pay?pa=a@b"]' }, loggedIn, { kind: 'ignore' }],
  ['a page without an address', { ...page, actions: '[]' }, loggedIn, { kind: 'ignore' }],
  ['a page with a broken list', { ...page, actions: 'https://' }, loggingIn, { kind: 'ignore' }],
  ['a page without a list', { click_action: 'URL_REDIRECTION' }, loggedIn, { kind: 'ignore' }],
  ['an order', order, loggedIn, { kind: 'openScreen', screen: 'Orders Base' }],
  ['an order before the login', order, loggingIn, { kind: 'wait' }],
  ['an order from before the payment', order, paying, { kind: 'wait' }],
  ['the system’s own during a payment', order, { ...paying, shownBy: 'system' as const }, { kind: 'ignore' }],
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
