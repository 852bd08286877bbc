/*
 * Checks that turning the feed down without a desk ID sets the default state, so that a phone on
 * TCP, which has no desk ID, has its new connection reset.
 */
import { once } from 'node:events';
import { connect } from 'node:net';
import { Clients } from '@sandbox/clients/accounts';
import { Market } from '@sandbox/market/market';
import { expect, onTestFinished, test } from 'vitest';
import { PriceFeed } from './priceFeed';

test('without a desk ID, the feed is also down for phones on TCP', async () => {
  const feed = new PriceFeed(new Market(), new Clients());
  await feed.listen(0, '127.0.0.1');
  onTestFinished(() => feed.close());
  feed.turn('down');
  const socket = connect(feed.port, '127.0.0.1');
  await expect(once(socket, 'close')).rejects.toThrow('ECONNRESET');
});
