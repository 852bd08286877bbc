import type { CallContext } from '@sandbox/answer';
import type { BroadcastInfo } from '@/services/session/sessionCalls';

/** The hosts of the price feed. In a browser, each is a path of the page's own origin. */
export function feedHosts({ phone, host }: CallContext): string[] {
  if (phone.deskID) return ['feed-1', 'feed-2', 'feed-3'];
  return host === 'localhost' || host === '127.0.0.1' ? ['127.0.0.1', 'localhost'] : [host];
}

export function broadcastInfo(context: CallContext): BroadcastInfo {
  return { ip: feedHosts(context)[0] ?? '', port: String(context.broker.priceFeed.port) };
}
