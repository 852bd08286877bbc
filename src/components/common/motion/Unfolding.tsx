import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { Appearing } from './Appearing';
import { UNFOLDING, useGuardMoving } from './UnfoldingPage';

/** Phones lay out no content higher than the box around it, which starts without a height. */
const FREE_OF_BOX = { position: 'absolute', left: 0, right: 0 } as const;

interface UnfoldingProps {
  open: boolean;
  /**
   * What is below doesn't move along, but has its new place at once: for many rows that open together, or for a page that
   * scrolls to its end. The content only fades in, which a phone does without its JavaScript thread.
   */
  atOnce?: boolean;
  /** That of the container, which comes and goes with the content. */
  gap?: number;
  /** The content fades out when it folds up, instead of going at once. Only for what can't be pressed. */
  fadesOut?: boolean;
  children: ReactNode;
}

/** Content that unfolds below what was pressed, and moves along what is below it. Belongs into an `UnfoldingPage`. */
export function Unfolding({ open, ...props }: UnfoldingProps) {
  // How much of it shows at first, from 0 to 1. All, if its row has only been scrolled into view. Undefined once it is
  // folded, so that a long list has nothing to hold for it.
  const [start, setStart] = useState(open ? 1 : undefined);
  if (open && start === undefined) setStart(0);
  if (start === undefined) return null;
  return <Content {...props} open={open} start={start} onFolded={() => setStart(undefined)} />;
}

interface ContentProps extends UnfoldingProps {
  start: number;
  onFolded: () => void;
}

function Content({ open, start, atOnce, gap = 0, fadesOut, onFolded, children }: ContentProps) {
  const still = useReducedMotion();
  const guardMoving = useGuardMoving();
  const box = useRef<View>(null);
  const content = useRef<View>(null);
  const part = useRef(new Animated.Value(start)).current;
  // Undefined while it stands still: then it has its own height, whatever happens to it.
  const [height, setHeight] = useState(start === 0 && !atOnce ? 0 : undefined);
  const wasOpen = useRef(start === 1);
  // biome-ignore lint/correctness/useExhaustiveDependencies: moves once for each change, from where it is by then
  useLayoutEffect(() => {
    if (wasOpen.current === open || !box.current || !content.current) return;
    wasOpen.current = open;
    const now = content.current.getBoundingClientRect();
    const full = open || height === undefined ? now.height : height;
    guardMoving({ top: now.top, loss: open ? 0 : box.current.getBoundingClientRect().height - gap });
    setHeight(atOnce ? undefined : full);
    Animated.timing(part, {
      toValue: open ? 1 : 0,
      duration: still || atOnce ? 0 : UNFOLDING,
      useNativeDriver: false,
    }).start(({ finished }) => {
      if (!finished) return;
      if (open) setHeight(undefined);
      else onFolded();
    });
  }, [open]);

  const moving = height !== undefined && {
    overflow: 'hidden' as const,
    opacity: part,
    height: part.interpolate({ inputRange: [0, 1], outputRange: [0, height] }),
  };
  const isGone = !open && !fadesOut && height !== undefined;
  return (
    <Animated.View ref={box} aria-hidden={!open} style={[{ marginTop: -gap }, moving]}>
      <View ref={content} style={[{ paddingTop: gap }, height !== undefined && FREE_OF_BOX]}>
        {!isGone && <Appearing by={atOnce ? 'fade' : 'none'}>{children}</Appearing>}
      </View>
    </Animated.View>
  );
}
