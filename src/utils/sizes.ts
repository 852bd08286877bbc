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

/** The width of the phone that the sizes were designed on. */
const DESIGN_WIDTH = 411;

/** A size moved towards that of the phone: half way unless told otherwise, since a text needs room as well as size. */
export function moderateScale(size: number, factor = 0.5): number {
  const scaled = (size * widthPer(100)) / DESIGN_WIDTH;
  return size + (scaled - size) * factor;
}
