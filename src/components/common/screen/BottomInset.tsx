import { createContext } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** True where a tab bar or a footer is below the content: that leaves room for the phone's navigation bar. */
export const HasBottomBar = createContext(false);

/** Room for the phone's navigation bar, at the end of a list or a page without a footer. */
export function BottomInset() {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: bottom }} />;
}
