import { symbolKey } from '@/utils/symbols';

const keysBySegment = new Map<number, Map<number, string>>();
/** Far more symbols than a client looks at in a day. */
const MOST_KEYS = 20_000;
let made = 0;

/** The key of a record's symbol. Cached, because records arrive by the thousand. */
export function recordKey(segment: number | undefined, token: number | undefined): string {
  if (segment === undefined || token === undefined) return '';
  if (made >= MOST_KEYS) {
    keysBySegment.clear();
    made = 0;
  }
  let keys = keysBySegment.get(segment);
  if (!keys) {
    keys = new Map();
    keysBySegment.set(segment, keys);
  }
  let key = keys.get(token);
  if (!key) {
    key = symbolKey({ mktSegId: String(segment), token: String(token) });
    keys.set(token, key);
    made++;
  }
  return key;
}
