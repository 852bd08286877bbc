import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';
import type { Question } from '@/components/common/sheet/question';

interface Overlay {
  loader?: ReactNode;
  toasts?: ReactNode;
  question?: Question;
  closeQuestion: () => void;
  covered: boolean;
  /** Set while a sheet is open, which then draws these things itself. */
  setCovered: (covered: boolean) => void;
}

export const OverlayContext = createContext<Overlay>({
  closeQuestion: () => {},
  covered: false,
  setCovered: () => {},
});

/** The screen's loader, toasts and questions, for an open sheet to draw: under the sheet nobody would see them. */
export function useOverlay(open: boolean): Overlay | undefined {
  const overlay = useContext(OverlayContext);
  const { setCovered } = overlay;
  useLayoutEffect(() => {
    setCovered(open);
    return () => setCovered(false);
  }, [open, setCovered]);
  return open ? overlay : undefined;
}
