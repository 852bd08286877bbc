import { createContext, type ReactNode, useContext, useEffect } from 'react';

interface Overlay {
  /** The screen's loader and toast. */
  content: ReactNode;
  /** Told while a sheet lies over the screen and draws them instead. */
  setCovered: (covered: boolean) => void;
}

export const OverlayContext = createContext<Overlay>({ content: null, setCovered: () => {} });

/** What a sheet draws on top of itself while it's open: under it, nobody would see the screen's messages. */
export function useOverlay(open: boolean): ReactNode {
  const { content, setCovered } = useContext(OverlayContext);
  useEffect(() => {
    setCovered(open);
    return () => setCovered(false);
  }, [open, setCovered]);
  return open && content;
}
