import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { enterFullScreen, lockLandscape, lockPortrait, WINDOW_TURNS } from '@/platform/orientation';

/** Milliseconds that a phone takes to turn its window. */
const TURNING_TIME = 500;

/** The chart follows the phone's rotation until the client chooses its orientation by the lock. */
export function useChartOrientation() {
  const { width, height } = useWindowDimensions();
  const [locked, setLocked] = useState(false);
  const [turningBack, setTurningBack] = useState<{ afterwards: () => void }>();
  const wide = width > height;

  useEffect(enterFullScreen, []);
  useEffect(() => {
    if (!turningBack) return;
    const timer = setTimeout(turningBack.afterwards, TURNING_TIME);
    return () => clearTimeout(timer);
  }, [turningBack]);

  const turnBack = (afterwards: () => void) => {
    setLocked(false);
    lockPortrait();
    if (wide) setTurningBack({ afterwards });
    else afterwards();
  };
  const turnsItself = locked && !wide && !WINDOW_TURNS;
  return {
    isLandscape: wide || turnsItself,
    locked,
    /** Lays the view on its side in a window that stays upright. */
    turnedStyle: turnsItself && {
      width: height,
      height: width,
      left: (width - height) / 2,
      top: (height - width) / 2,
      transform: [{ rotate: '90deg' }],
    },
    /** What follows is laid out upright, so it waits until the window is. */
    turnBack,
    switchOrientation: () => {
      setLocked(!locked);
      // It then stays upright: a phone that is still held sideways would turn an unlocked chart back at once.
      if (locked) lockPortrait();
      else lockLandscape();
    },
  };
}
