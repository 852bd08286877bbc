import { Dimensions } from 'react-native';

/** The window that the app's sizes were drawn for. */
const DESIGN_WIDTH = 411;
const DESIGN_HEIGHT = 822;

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

export function scale(size: number): number {
  return (widthPer(100) / DESIGN_WIDTH) * size;
}

export function verticalScale(size: number): number {
  return (heightPer(100) / DESIGN_HEIGHT) * size;
}

/** Grows with the window, but only by `factor` of the way; for font sizes and margins. */
export function moderateScale(size: number, factor = 0.5): number {
  return size + (scale(size) - size) * factor;
}
