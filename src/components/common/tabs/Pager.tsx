import { useWindowDimensions } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { TabView } from 'react-native-tab-view';
import type { PagerProps } from './pagerProps';

/** Pages side by side. Each is mounted when it is first shown. */
export function Pager<Key extends string>({ pages, chosen, swipes, slides, onSwipe }: PagerProps<Key>) {
  const { width } = useWindowDimensions();
  const still = useReducedMotion();
  return (
    <TabView
      lazy
      animationEnabled={slides && !still}
      swipeEnabled={swipes}
      keyboardDismissMode="on-drag"
      initialLayout={{ width }}
      navigationState={{ routes: pages, index: pages.findIndex(({ key }) => key === chosen) }}
      renderTabBar={() => null}
      renderScene={({ route }) => route.content}
      onIndexChange={(index) => pages[index] && onSwipe(pages[index].key)}
    />
  );
}
