import { useCallback, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Touch } from '@/platform/presses';
import { answerShield } from '@/services/api/answerShield';
import { Observable } from '@/utils/Observable';

export const DOUBLE_TAP_TIME = 400;

/** Taps that follow each other faster than this belong together. */
const BURST_GAP = 300;

/** How far apart the two taps of a double tap may land. */
const REACH = 32;

/** Whoever taps again sooner than this, and no farther away, only goes on: they can't have read what has appeared there. */
const IMPATIENT_GAP = 700;
const WANDERING = 80;

/** By the time of the touches themselves, since a busy app hears of them late. */
const follows = (second: Touch, first: Touch | undefined, time: number, reach: number): boolean =>
  first !== undefined &&
  second.timestamp - first.timestamp < time &&
  Math.hypot(second.pageX - first.pageX, second.pageY - first.pageY) < reach;

/**
 * A tap often puts another button under the finger, and the second half of a double tap would press that one. So when
 * the view changes, a small shield blocks touches around the last tap for a moment, or until an impatient client stops
 * tapping.
 */
class TapGuard extends Observable<Touch | undefined> {
  lastTap: Touch | undefined;
  tappedAt = 0;
  /** The last tap only went on with the one before. */
  isImpatient = false;
  /** When a tap was last aimed at something. The first one after a series may only go on with that after a pause. */
  aimedAt = 0;
  /** When a button has reacted: a finger may rest on it before. */
  pressedAt = 0;
  private lastInRow: Touch | undefined;
  private shielded: Touch | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private time = DOUBLE_TAP_TIME;
  private endsAt = 0;

  /** For a view around the whole app. */
  readonly recordTap = (tap: Touch): void => {
    const wasImpatient = this.isImpatient;
    this.isImpatient = follows(tap, this.lastTap, IMPATIENT_GAP, WANDERING);
    this.lastTap = tap;
    this.tappedAt = performance.now();
    if (!this.isImpatient && !wasImpatient) this.aimedAt = this.tappedAt;
    answerShield.noteTry();
  };

  /** To be called when the client gets to see something else. */
  readonly shieldLastTap = (): void => {
    if (this.lastTap === this.shielded) return;
    this.shielded = this.lastTap;
    this.endAfter(DOUBLE_TAP_TIME);
    this.show(this.lastTap);
  };

  /**
   * For a button that makes way for the next of its kind. The client knows what comes under the finger and may press on,
   * so that isn't shielded: only the second half of a double tap does nothing.
   */
  readonly pressInRow = (act: () => void): void => {
    const { lastTap, lastInRow } = this;
    this.lastInRow = lastTap;
    this.shielded = lastTap;
    // A keyboard or a screen reader presses without another tap.
    const isDoubleTap =
      lastTap && lastTap !== lastInRow && follows(lastTap, lastInRow, DOUBLE_TAP_TIME, REACH);
    if (!isDoubleTap) act();
  };

  /** Whoever goes on tapping there isn't aiming. */
  readonly goOn = (): void => this.endAfter(this.time);

  /** Never sooner than it would have ended. */
  readonly endAfter = (time: number): void => {
    this.time = time;
    const now = performance.now();
    this.endsAt = Math.max(this.endsAt, now + time);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.show(undefined), this.endsAt - now);
  };
}

export const tapGuard = new TapGuard(undefined);

/**
 * For what closes after a time, and not by the client: they may be just about to press something there, or to go back,
 * and would hit what comes into its place.
 */
export function closeByItself(close: () => void): void {
  const shield = () => answerShield.raise(DOUBLE_TAP_TIME);
  shield();
  close();
  // Again once the next screen is there, since drawing it may take long.
  setTimeout(shield);
}

/**
 * Shields the last tap when the control that it pressed is unmounted or becomes another one. Returns the function to
 * call at a press.
 */
export function useGuardedPress(name: string | undefined): () => void {
  const pressedBy = useRef<Touch | undefined>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with another name it is another control
  useLayoutEffect(
    () => () => {
      if (pressedBy.current && pressedBy.current === tapGuard.lastTap) tapGuard.shieldLastTap();
    },
    [name],
  );
  return () => {
    pressedBy.current = tapGuard.lastTap;
    tapGuard.pressedAt = performance.now();
  };
}

/**
 * Blocks touches around the last tap, and everywhere while the `answerShield` is up. The app and each modal draw one on
 * top of everything else.
 */
export function TapShield() {
  const tap = useSyncExternalStore(tapGuard.subscribe, tapGuard.getSnapshot);
  const coversAll = useSyncExternalStore(answerShield.subscribe, answerShield.getSnapshot);
  if (coversAll) return <Shield style={StyleSheet.absoluteFill} />;
  if (!tap) return null;
  const place = { left: tap.pageX - REACH, top: tap.pageY - REACH };
  return <Shield style={[styles.aroundTap, place]} onBlock={tapGuard.goOn} />;
}

interface ModalShieldProps {
  contentKey?: unknown;
  /** Lets the first content take touches at once. */
  startsOpen?: boolean;
}

/**
 * Blocks a whole modal, or another view that holds it, while that is new, and again when its content changes: any touch
 * was meant for what was there before.
 */
export function ModalShield({ contentKey, startsOpen }: ModalShieldProps) {
  const [seen, setSeen] = useState(startsOpen ? { contentKey } : undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const endAfter = useCallback(
    (time: number) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => setSeen({ contentKey }), time);
    },
    [contentKey],
  );
  useEffect(() => {
    endAfter(DOUBLE_TAP_TIME);
    return () => clearTimeout(timer.current);
  }, [endAfter]);
  return seen && seen.contentKey === contentKey ? null : (
    <Shield style={StyleSheet.absoluteFill} onBlock={() => endAfter(BURST_GAP)} />
  );
}

/** Takes the touches, but not the scrolling, of what is under it. */
export function Shield({ style, onBlock }: { style: object; onBlock?: () => void }) {
  const block = () => {
    onBlock?.();
    return true;
  };
  return <View collapsable={false} style={[style, styles.shield]} onStartShouldSetResponder={block} />;
}

const styles = StyleSheet.create({
  aroundTap: { position: 'absolute', width: 2 * REACH, height: 2 * REACH },
  shield: { zIndex: 4 },
});
