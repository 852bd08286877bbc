import { STREAMING_TYPE } from '@/constants/codes';
import type { StreamInfo } from '@/utils/symbols';

/** Level 1: the last trade and the day's figures. Level 2: the same with the five best bids and offers. */
export type StreamLevel = typeof STREAMING_TYPE.LEVEL_1 | typeof STREAMING_TYPE.LEVEL_2;

const FIRST_ITEM = '63=FT3';

export function logonText(userID: string, password: string): string {
  return closeText([FIRST_ITEM, '64=101', `67=${userID}`, `68=${password}`]);
}

export function subscriptionText(
  level: StreamLevel,
  subscribe: boolean,
  symbols: readonly StreamInfo[],
): string {
  const levelOne = level === STREAMING_TYPE.LEVEL_1;
  // Segment and token share one item at level 1 and are two items at level 2.
  const separator = levelOne ? '$' : '|';
  return closeText([
    FIRST_ITEM,
    levelOne ? '64=206' : '64=127',
    subscribe ? '230=1' : '230=2',
    ...symbols.map(({ mktSegId, token }) => `1=${mktSegId}${separator}7=${token}`),
  ]);
}

/**
 * The last item is the length of the text. The feed expects the length before its digits are added plus their number:
 * where adding them makes the length one digit longer, that is one less than the real length.
 */
function closeText(items: readonly string[]): string {
  const text = `${items.join('|')}|65=`;
  return text + (text.length + String(text.length).length);
}
