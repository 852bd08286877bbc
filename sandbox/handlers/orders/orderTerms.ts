import { refuse } from '@sandbox/answer';
import type { Instrument, Market } from '@sandbox/market/market';
import { ERROR_INFOID } from '@/constants/codes';
import { removeComma } from '@/utils/numbers';

export function instrumentOf(market: Market, { symbolToken }: { symbolToken: string }): Instrument {
  const [token = '', segment = ''] = symbolToken.split('_');
  return market.find(segment, token) ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such instrument.');
}

/** 0 for a field that was left empty. */
export const amountOf = (text: string | undefined): number => removeComma(text ?? '') || 0;
