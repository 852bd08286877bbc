import { createContext } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** True for a screen that ends above a bar, which keeps clear of the phone's own keys for it. */
export const StandsOnBar = createContext(false);

/** Ends a list or a page that has no footer: the phone draws its own keys over the lowest part of the screen. */
export function LowerEdge() {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: bottom }} />;
}
