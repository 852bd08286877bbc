import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/components/common/screen/ErrorBoundary';
import { PageFocus } from '@/components/common/screen/focus';
import { dismissKeyboard } from '@/platform/keyboard';
import { phoneOS } from '@/platform/phoneOS';
import { Pager } from './Pager';
import { type Tab, TabRow, type TabRowProps } from './TabRow';

interface TopTab<Key extends string> extends Tab<Key> {
  /** Mounted when it is first shown, and kept. */
  page: ReactNode;
}

interface TopTabsProps<Key extends string> extends Pick<TabRowProps<Key>, 'look' | 'fixed'> {
  tabs: readonly TopTab<Key>[];
  /** For controlled tabs; see also `useTabParam`. An unknown key gives the first tab. */
  chosen?: Key;
  /** Called after a press on another tab, or a swipe to it. */
  onChoose?: (key: Key) => void;
  /** False for pages that need sideways drags for themselves. */
  swipes?: boolean;
  /** On phones, the page of a tapped tab slides in. */
  slides?: boolean;
  /** Wraps the row, for instance in a header that collapses. */
  frameRow?: (row: ReactNode) => ReactNode;
}

/**
 * A row of tabs over their pages. To the hooks of navigation a page is its screen, with the screen's parameters,
 * except that it has the focus only while it is the chosen one. An error in drawing it leaves the others.
 */
export function TopTabs<Key extends string>(props: TopTabsProps<Key>) {
  const { tabs, look, fixed, swipes = true, slides = false, frameRow = (row) => row } = props;
  const [own, setOwn] = useState<Key>();
  const [tapped, setTapped] = useState<Key>();
  const chosen = (tabs.find(({ key }) => key === (props.chosen ?? own)) ?? tabs[0])?.key;
  if (chosen === undefined) return null;

  // A page that another screen leads to is there at once.
  if (tapped !== undefined && tapped !== chosen) setTapped(undefined);
  const tap = (key: Key) => {
    // On iPhones, so does the open tab.
    if (phoneOS === 'ios') dismissKeyboard();
    setTapped(key);
    choose(key);
  };
  const choose = (key: Key) => {
    if (key === chosen) return;
    dismissKeyboard();
    setOwn(key);
    props.onChoose?.(key);
  };
  const pages = tabs.map(({ key, page }) => ({
    key,
    content: (
      <PageFocus shown={key === chosen}>
        <ErrorBoundary name={`tab ${key}`}>{page}</ErrorBoundary>
      </PageFocus>
    ),
  }));
  return (
    <View style={styles.tabs}>
      {frameRow(<TabRow tabs={tabs} chosen={chosen} look={look} fixed={fixed} onChoose={tap} />)}
      <Pager
        pages={pages}
        chosen={chosen}
        swipes={swipes}
        slides={slides && tapped === chosen}
        onSwipe={choose}
      />
    </View>
  );
}

const styles = StyleSheet.create({ tabs: { flex: 1 } });
