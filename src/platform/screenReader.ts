import { AccessibilityInfo } from 'react-native';

/** As in a browser: an alert is heard to its end, and a status waits for whatever is being said. */
export type SpokenRole = 'alert' | 'status';

/** Milliseconds. Several loads often fail at once, for the same reason. */
const ONCE_WITHIN = 1000;
let last = { text: '', time: 0 };

/**
 * Has the screen reader say a text, if one is on. iOS has no live regions, and Android's tell only of what changes in
 * them, but most texts appear together with their view.
 */
export function speak(text: string, role: SpokenRole): void {
  const time = Date.now();
  if (text === last.text && time - last.time < ONCE_WITHIN) return;
  last = { text, time };
  // The focus often moves at the same moment, for example when a sheet closes, and would cut the text off.
  const priority = role === 'alert' ? 'high' : 'low';
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true, priority });
}

/** Tells the listener soon whether a screen reader is on, and again whenever that changes. */
export function watchScreenReader(listener: (isOn: boolean) => void): () => void {
  const changes = AccessibilityInfo.addEventListener('screenReaderChanged', listener);
  void AccessibilityInfo.isScreenReaderEnabled().then(listener);
  return () => changes.remove();
}
