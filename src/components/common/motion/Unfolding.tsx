import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { frameOf } from '@/platform/frameOf';
import { useGuardMoving } from './UnfoldingPage';

const TIME = 300;

/** When everything stands still. A phone may begin to move a little later than it is told to. */
export const UNFOLDED_AFTER = TIME + 100;

interface UnfoldingProps {
  open: boolean;
  /**
   * Also shows the content, but in its full height at once, so that it only fades in: for many rows that would have to
   * move, or for a page that scrolls to its end.
   */
  atOnce?: boolean;
  /** That of the container, which comes and goes with the content. */
  gap?: number;
  /** The content fades out when it folds up, instead of going at once. Only for what can't be pressed. */
  fadesOut?: boolean;
  children: ReactNode;
}

/** Content that unfolds below what was pressed, and moves along what is below it. Belongs into an `UnfoldingPage`. */
export function Unfolding({ open, atOnce = false, ...props }: UnfoldingProps) {
  // Also while it folds up.
  const [kept, keep] = useState(open);
  if (kept !== open && (open || atOnce)) keep(open);
  const mounted = kept || atOnce;
  // What is there from the start stands still: its row may only have been scrolled into view.
  const [appears, setAppears] = useState(!mounted);
  if (!mounted && !appears) setAppears(true);
  if (!mounted) return null;
  return <Content {...props} open={open} atOnce={atOnce} appears={appears} keep={keep} />;
}

interface Movement {
  style: object;
  grows?: boolean;
  folds?: boolean;
}

const moving = { animationDuration: TIME, animationTimingFunction: 'ease-in-out' } as const;

/** With its first keyframe from the start, since a phone begins one frame later. */
const FADE_IN: Movement = {
  style: { ...moving, animationName: { from: { opacity: 0 } }, animationFillMode: 'backwards' },
};

/** Between two heights of content that is so high when it is open. */
function movementOf(from: number, to: number, full: number): Movement {
  const animationName = {
    from: { height: from, opacity: from / full },
    to: { height: to, opacity: to / full },
  };
  const folds = to === 0;
  // Open content follows its own height again, whatever has happened to it meanwhile.
  const animationFillMode = folds ? 'both' : 'backwards';
  return { folds, grows: !folds, style: { ...moving, animationName, animationFillMode, overflow: 'hidden' } };
}

interface ContentProps extends UnfoldingProps {
  atOnce: boolean;
  appears: boolean;
  keep: (kept: boolean) => void;
}

function Content({ open, atOnce, gap = 0, fadesOut, appears, keep, children }: ContentProps) {
  const still = useReducedMotion();
  const guardMoving = useGuardMoving();
  const frame = useRef<View>(null);
  const content = useRef<View>(null);
  const [movement, setMovement] = useState<Movement>();
  if (atOnce && movement?.grows) setMovement(undefined);
  const shown = open || atOnce;
  const wasShown = useRef(!appears);
  // biome-ignore lint/correctness/useExhaustiveDependencies: moves once for each change, from where it is by then
  useLayoutEffect(() => {
    if (wasShown.current === shown) return;
    wasShown.current = shown;
    if (shown && !open) return setMovement(still ? undefined : FADE_IN);
    const { top, height } = frameOf(frame.current);
    const full = frameOf(content.current).height;
    guardMoving(top, shown ? 0 : height);
    // A hidden screen has no height.
    if (still || full === 0) return shown ? setMovement(undefined) : keep(false);
    if (atOnce) return setMovement(FADE_IN);
    setMovement(shown ? movementOf(movement ? height : 0, full, full) : movementOf(height, 0, full));
  }, [shown]);
  useEffect(() => {
    if (!movement) return;
    const end = () => (movement.folds ? keep(false) : setMovement(undefined));
    const timer = setTimeout(end, UNFOLDED_AFTER);
    return () => clearTimeout(timer);
  }, [movement, keep]);

  const isGone = !shown && !fadesOut && movement?.folds;
  return (
    <Animated.View ref={frame} aria-hidden={!shown} style={[{ marginTop: -gap }, movement?.style]}>
      <View ref={content} style={{ paddingTop: gap }}>
        {!isGone && children}
      </View>
    </Animated.View>
  );
}
