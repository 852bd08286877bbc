import { useIsFocused } from '@react-navigation/native';
import { type ComponentProps, useContext, useEffect, useState } from 'react';
import { Touchable } from '@/components/common/base/Touchable';
import { tapGuard } from '@/components/common/base/tapGuard';
import { OverlayContext } from './Overlay';

/** Milliseconds in which a screen slides in, or a sheet fades in. */
const ENTRANCE = 250;

/** Milliseconds in which a client can take in what the button would do. */
const TIME_TO_READ = 700;

/**
 * The last press before something is placed or deleted. An impatient second press of the button before it must not hit
 * this one, so it is dimmed at first, and again after a loader. Whoever goes on tapping hasn't read yet.
 */
export function DecisiveTouchable({ disabled, style, ...props }: ComponentProps<typeof Touchable>) {
  const { loader } = useContext(OverlayContext);
  const isThere = useLasting(useIsFocused(), ENTRANCE);
  const isRead = useLasting(isThere && !loader && !disabled, TIME_TO_READ);
  return <Touchable {...props} disabled={!isRead} style={[!isRead && { opacity: 0.5 }, style]} />;
}

/** Whether a condition has been true, and nobody has tapped, for so many milliseconds. */
function useLasting(condition: boolean, time: number): boolean {
  const [lasted, setLasted] = useState(false);
  useEffect(() => {
    if (!condition) return;
    let timer: ReturnType<typeof setTimeout>;
    const wait = (rest: number) => {
      timer = setTimeout(() => {
        const left = tapGuard.tappedAt + time - performance.now();
        if (left < 1) setLasted(true);
        else wait(left);
      }, rest);
    };
    wait(time);
    return () => {
      clearTimeout(timer);
      setLasted(false);
    };
  }, [condition, time]);
  return condition && lasted;
}
