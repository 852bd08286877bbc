import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import {
  enterFullScreen,
  followRotation,
  LOCK_ROTATES,
  lockLandscape,
  lockPortrait,
  useHeldUpright,
} from '@/platform/orientation';

/** Milliseconds that a phone takes to rotate its screen. */
const ROTATION_TIME = 500;

/** The chart follows the phone's rotation, unless the client has locked it. */
export function useChartOrientation() {
  const { width, height } = useWindowDimensions();
  const heldUpright = useHeldUpright();
  // Once released, the chart stays upright until the phone is: one held sideways would turn it back at once.
  const [rotation, setRotation] = useState<'follows' | 'locked' | 'released'>('follows');
  const locked = rotation === 'locked';
  const [rotatingBack, setRotatingBack] = useState<{ afterwards: () => void }>();
  const wide = width > height;

  useEffect(enterFullScreen, []);
  useEffect(() => {
    if (rotation !== 'released' || !heldUpright) return;
    const timer = setTimeout(() => {
      followRotation();
      setRotation('follows');
    }, ROTATION_TIME);
    return () => clearTimeout(timer);
  }, [rotation, heldUpright]);
  useEffect(() => {
    if (!rotatingBack) return;
    const timer = setTimeout(rotatingBack.afterwards, ROTATION_TIME);
    return () => clearTimeout(timer);
  }, [rotatingBack]);

  const rotateBack = (afterwards: () => void) => {
    setRotation('follows');
    lockPortrait();
    if (wide) setRotatingBack({ afterwards });
    else afterwards();
  };
  const rotatesItself = locked && !wide && !LOCK_ROTATES;
  return {
    isLandscape: wide || rotatesItself,
    locked,
    /** Rotates the view where the screen itself stays upright. */
    rotatedStyle: rotatesItself && {
      width: height,
      height: width,
      left: (width - height) / 2,
      top: (height - width) / 2,
      transform: [{ rotate: '90deg' }],
    },
    /** Runs `afterwards` once the screen is upright again: the next screen is laid out for that. */
    rotateBack,
    switchOrientation: () => {
      setRotation(locked ? 'released' : 'locked');
      if (locked) lockPortrait();
      else lockLandscape();
    },
  };
}
