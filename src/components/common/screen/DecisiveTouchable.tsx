import { useIsFocused } from '@react-navigation/native';
import { type ComponentProps, useContext, useEffect, useState } from 'react';
import { Touchable } from '@/components/common/base/Touchable';
import { DOUBLE_TAP_TIME, tapGuard } from '@/components/common/base/tapGuard';
import { OverlayContext } from './Overlay';

/**
 * Milliseconds in which the client takes in what the button would do, after it has appeared and after an impatient tap.
 * With more, many press twice.
 */
const TIME_TO_READ = 750;

/** Milliseconds after any other touch. */
const AFTER_TOUCH = 500;

/** By then, whoever goes on tapping or scrolling has seen it, too. */
const LONGEST_WAIT = 2_500;

/**
 * The last press before something is placed or deleted. An impatient second press of the button before it must not hit
 * this one, so it is dimmed at first, and again after a loader. Whoever goes on tapping hasn't read yet.
 */
export function DecisiveTouchable({ disabled, style, ...props }: ComponentProps<typeof Touchable>) {
  const { loader } = useContext(OverlayContext);
  const isThere = useIsFocused() && !loader && !disabled;
  const [isRead, setRead] = useState(false);

  useEffect(() => {
    if (!isThere) return;
    const shownAt = performance.now();
    const openWhenRead = () => {
      const { aimedAt, tappedAt, isImpatient } = tapGuard;
      // Whoever has aimed at it once may press again at any pace. A sooner tap was meant for what was there before.
      const hasAimed = aimedAt > shownAt + DOUBLE_TAP_TIME;
      const readAt = hasAimed ? aimedAt + AFTER_TOUCH : tappedAt + (isImpatient ? TIME_TO_READ : AFTER_TOUCH);
      const left = Math.min(readAt, shownAt + LONGEST_WAIT) - performance.now();
      if (left < 1) setRead(true);
      else timer = setTimeout(openWhenRead, left);
    };
    let timer = setTimeout(openWhenRead, TIME_TO_READ);
    return () => {
      clearTimeout(timer);
      setRead(false);
    };
  }, [isThere]);

  const isOpen = isThere && isRead;
  return <Touchable {...props} disabled={!isOpen} style={[!isOpen && { opacity: 0.5 }, style]} />;
}
