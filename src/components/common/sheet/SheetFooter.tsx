import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

export const SheetFooterContext = createContext<(footer: ReactNode) => void>(() => {});

/** Put anywhere in a sheet's content: its children stay at the bottom of the sheet while the rest scrolls. */
export function SheetFooter({ children }: { children: ReactNode }) {
  const setFooter = useContext(SheetFooterContext);
  useLayoutEffect(() => {
    setFooter(children);
    return () => setFooter(undefined);
  }, [children, setFooter]);
  return null;
}
