import type { StreamInfo } from '@/utils/symbols';

/**
 * The text under which subscriptions and records meet. Members keep this order and no others join them,
 * whatever else the server's record holds.
 */
export function symbolKey({ mktSegId, token }: StreamInfo): string {
  return JSON.stringify({ mktSegId, token });
}

const keysBySegment = new Map<number, Map<number, string>>();

/** The key of a record's symbol. Made once, because records come by the thousand. */
export function symbolKeyOf(segment: number | undefined, token: number | undefined): string {
  if (segment === undefined || token === undefined) return '';
  let keys = keysBySegment.get(segment);
  if (!keys) {
    keys = new Map();
    keysBySegment.set(segment, keys);
  }
  let key = keys.get(token);
  if (!key) {
    key = symbolKey({ mktSegId: String(segment), token: String(token) });
    keys.set(token, key);
  }
  return key;
}
