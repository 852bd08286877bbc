import type { HostInstance } from 'react-native';
import type { Frame } from './frameOf';

export type { Frame };

/** In a browser, `measureInWindow` answers too late for a layout effect. */
export function frameOf(view: HostInstance | null | undefined): Frame {
  const { top, height } = view?.getBoundingClientRect() ?? { top: 0, height: 0 };
  return { top, height };
}
