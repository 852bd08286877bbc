import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

export const FootContext = createContext<(foot: ReactNode) => void>(() => {});

/** Anywhere in a sheet's content: what it holds is drawn at the sheet's foot, and stays there while the rest scrolls. */
export function SheetFoot({ children }: { children: ReactNode }) {
  const setFoot = useContext(FootContext);
  useLayoutEffect(() => {
    setFoot(children);
    return () => setFoot(undefined);
  }, [children, setFoot]);
  return null;
}
