import { Dimensions } from 'react-native';

/** A share of the window's longer side, so that turning the phone changes nothing. */
export function heightPer(percent: number): number {
  const { width, height } = Dimensions.get('window');
  return (percent / 100) * Math.max(width, height);
}

/** A share of the window's shorter side. */
export function widthPer(percent: number): number {
  const { width, height } = Dimensions.get('window');
  return (percent / 100) * Math.min(width, height);
}
