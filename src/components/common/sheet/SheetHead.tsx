import { createContext, useContext } from 'react';
import { View, type ViewProps } from 'react-native';

export const SheetDragContext = createContext<ViewProps>({});

/** For a sheet with a list that scrolls by itself: what stands still above that. The sheet can be pulled down by it. */
export function SheetHead(props: ViewProps) {
  return <View {...props} {...useContext(SheetDragContext)} />;
}
