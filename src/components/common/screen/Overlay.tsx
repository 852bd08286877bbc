import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';
import type { Question } from '@/components/common/sheet/QuestionSheet';

interface Overlay {
  loader?: ReactNode;
  toasts?: ReactNode;
  question?: Question;
  closeQuestion: () => void;
  covered: boolean;
  /** Told while a sheet lies over the screen and draws them instead. */
  setCovered: (covered: boolean) => void;
}

export const OverlayContext = createContext<Overlay>({
  closeQuestion: () => {},
  covered: false,
  setCovered: () => {},
});

/** What a sheet draws on top of itself while it's open: under it, nobody would see the screen's messages. */
export function useOverlay(open: boolean): Overlay | undefined {
  const overlay = useContext(OverlayContext);
  const { setCovered } = overlay;
  useLayoutEffect(() => {
    setCovered(open);
    return () => setCovered(false);
  }, [open, setCovered]);
  return open ? overlay : undefined;
}
