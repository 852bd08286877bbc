import { useIsFocused } from '@react-navigation/native';
import { type ComponentProps, useContext } from 'react';
import { Touchable } from '@/components/common/base/Touchable';
import { OverlayContext } from './Overlay';
import { useLasting } from './useLasting';

/** Milliseconds in which a screen slides in, or a sheet fades in. */
const ENTRANCE = 250;

/** Milliseconds in which a client can take in what the button would do. */
const TIME_TO_READ = 700;

/** By then, whoever goes on tapping or scrolling has seen it, too. */
const LONGEST_WAIT = 2_500;

/**
 * The last press before something is placed or deleted. An impatient second press of the button before it must not hit
 * this one, so it is dimmed at first, and again after a loader. Whoever goes on tapping hasn't read yet.
 */
export function DecisiveTouchable({ disabled, style, ...props }: ComponentProps<typeof Touchable>) {
  const { loader } = useContext(OverlayContext);
  const isThere = useLasting(useIsFocused(), ENTRANCE);
  const isRead = useLasting(isThere && !loader && !disabled, TIME_TO_READ, LONGEST_WAIT - ENTRANCE);
  return <Touchable {...props} disabled={!isRead} style={[!isRead && { opacity: 0.5 }, style]} />;
}
