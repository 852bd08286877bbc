import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

export const SheetFooterContext = createContext<(footer: ReactNode) => void>(() => {});

/** Anywhere in a sheet's content: what it holds is drawn at the sheet's bottom, and stays there while the rest scrolls. */
export function SheetFooter({ children }: { children: ReactNode }) {
  const setFooter = useContext(SheetFooterContext);
  useLayoutEffect(() => {
    setFooter(children);
    return () => setFooter(undefined);
  }, [children, setFooter]);
  return null;
}
