import type { Asker } from '@sandbox/answer';
import type { BroadcastInfo } from '@/services/session/sessionCalls';

/** Hosts of the price feed. A browser reaches each of them by a path of the page's own origin. */
export function feedHosts({ phone, host }: Asker): string[] {
  if (phone.deskID) return ['feed-1', 'feed-2', 'feed-3'];
  return host === 'localhost' || host === '127.0.0.1' ? ['127.0.0.1', 'localhost'] : [host];
}

export function broadcastInfo(asker: Asker): BroadcastInfo {
  return { ip: feedHosts(asker)[0] ?? '', port: String(asker.broker.priceFeed.port) };
}
