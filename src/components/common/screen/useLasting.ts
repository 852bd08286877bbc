import { useEffect, useState } from 'react';
import { tapGuard } from '@/components/common/base/tapGuard';

/**
 * Whether a condition has been true for so many milliseconds. With a longer time as `longest`, each touch starts them anew
 * until that has passed.
 */
export function useLasting(condition: boolean, time: number, longest = time): boolean {
  const [lasted, setLasted] = useState(false);
  useEffect(() => {
    if (!condition) return;
    const latest = performance.now() + longest;
    let timer: ReturnType<typeof setTimeout>;
    const wait = (rest: number) => {
      timer = setTimeout(() => {
        const left = Math.min(tapGuard.tappedAt + time, latest) - performance.now();
        if (left < 1) setLasted(true);
        else wait(left);
      }, rest);
    };
    wait(time);
    return () => {
      clearTimeout(timer);
      setLasted(false);
    };
  }, [condition, time, longest]);
  return condition && lasted;
}
