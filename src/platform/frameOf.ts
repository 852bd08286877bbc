import type { HostInstance } from 'react-native';

export interface Frame {
  top: number;
  height: number;
}

/** Where a view stands on the screen. Known at once, also in a layout effect. Without a layout, its height is 0. */
export function frameOf(view: HostInstance | null | undefined): Frame {
  let frame = { top: 0, height: 0 };
  view?.measureInWindow((_left, top, _width, height) => {
    frame = { top, height };
  });
  return frame;
}
