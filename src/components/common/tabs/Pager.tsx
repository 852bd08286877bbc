import { useWindowDimensions } from 'react-native';
import { TabView } from 'react-native-tab-view';
import type { PagerProps } from './pagerProps';

/** Pages side by side. Each is mounted when it is first shown. */
export function Pager<Key extends string>({ pages, chosen, swipes, onSwipe }: PagerProps<Key>) {
  const { width } = useWindowDimensions();
  return (
    <TabView
      lazy
      // An animation to a distant tab would mount all pages in between.
      animationEnabled={false}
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
