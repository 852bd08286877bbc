import { Vibration } from 'react-native';

/** iOS ignores the duration. */
export function vibrate(milliseconds: number): void {
  Vibration.vibrate(milliseconds);
}
