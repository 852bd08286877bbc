import { Vibration } from 'react-native';

/** iOS has one length for all vibrations; a browser without a motor does nothing. */
export function vibrate(milliseconds: number): void {
  Vibration.vibrate(milliseconds);
}
