import { Dimensions } from 'react-native';

/** Width of the window that the app's sizes were drawn for. */
const DESIGN_WIDTH = 411;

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

/** Grows with the window, but only by `factor` of the way; for font sizes and margins. */
export function moderateScale(size: number, factor = 0.5): number {
  return size * (1 + (widthPer(100) / DESIGN_WIDTH - 1) * factor);
}
