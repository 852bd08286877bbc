import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { Observable } from '@/utils/Observable';

export const DOUBLE_TAP_TIME = 400;

/** How far from the first half of a double tap the second may land. */
const REACH = 32;

interface Tap {
  left: number;
  top: number;
}

/**
 * A tap often brings something else under the finger, and the second half of a double tap would press that. So the
 * place of the last tap is covered for a moment when what lies there changes: the rest takes touches at once.
 */
class TapGuard extends Observable<Tap | undefined> {
  /** The latest, whatever it met. */
  tap: Tap | undefined;
  private guarded: Tap | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** For a view around the whole app. */
  readonly note = ({ nativeEvent }: GestureResponderEvent): void => {
    const { pageX, pageY } = nativeEvent.changedTouches?.[0] ?? nativeEvent;
    this.tap = { left: pageX - REACH, top: pageY - REACH };
  };

  /** What the client sees has changed. */
  readonly cover = (): void => {
    if (this.tap === this.guarded) return;
    this.guarded = this.tap;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.show(undefined), DOUBLE_TAP_TIME);
    this.show(this.tap);
  };
}

export const tapGuard = new TapGuard(undefined);

/** Tells the guard when a control that has just been pressed goes, or becomes another one: call the result at a press. */
export function useGuardedPress(name: string | undefined): () => void {
  const pressedBy = useRef<Tap | undefined>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with another name it is another control
  useLayoutEffect(
    () => () => {
      if (pressedBy.current && pressedBy.current === tapGuard.tap) tapGuard.cover();
    },
    [name],
  );
  return () => {
    pressedBy.current = tapGuard.tap;
  };
}

/** The covered place, in each window on top of all else. */
export function GuardedPlace() {
  const place = useSyncExternalStore(tapGuard.subscribe, tapGuard.getSnapshot);
  return place && <Shield style={[styles.place, place]} />;
}

/**
 * Covers a window that has just come up, and again whenever its subject changes: nobody has aimed at anything in it
 * yet, also if it came up by itself.
 */
export function WindowGuard({ subject }: { subject?: unknown }) {
  const [seen, setSeen] = useState<{ subject: unknown }>();
  useEffect(() => {
    const timer = setTimeout(() => setSeen({ subject }), DOUBLE_TAP_TIME);
    return () => clearTimeout(timer);
  }, [subject]);
  return seen && seen.subject === subject ? null : <Shield style={StyleSheet.absoluteFill} />;
}

function Shield({ style }: { style: object }) {
  return <View collapsable={false} style={[style, styles.shield]} onStartShouldSetResponder={() => true} />;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: 2 * REACH, height: 2 * REACH },
  shield: { zIndex: 4 },
});
