import { useEffect, useState } from 'react';
import { removeComma } from '@/utils/numbers';
import { type Sign, signOf } from './signOf';

const FLASH_TIME = 500;

/** The direction of a price's last change, for a short while after it. */
export function useMove(price: string): Sign {
  const [seen, see] = useState<{ price: string; move: Sign }>({ price, move: 'none' });
  if (price !== seen.price) {
    const before = removeComma(seen.price);
    see({ price, move: before ? signOf(removeComma(price) - before) : 'none' });
  }
  useEffect(() => {
    if (seen.move === 'none') return;
    const timer = setTimeout(() => see({ ...seen, move: 'none' }), FLASH_TIME);
    return () => clearTimeout(timer);
  }, [seen]);
  return seen.move;
}
