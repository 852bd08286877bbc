import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagerProps } from './pagerProps';

/** In a browser, a pager would take all horizontal drags from rows and charts. So the pages are stacked instead. */
export function Pager<Key extends string>({ pages, chosen }: PagerProps<Key>) {
  const [made, setMade] = useState([chosen]);
  if (!made.includes(chosen)) setMade([...made, chosen]);
  return (
    <View style={styles.pages}>
      {pages
        .filter(({ key }) => made.includes(key))
        .map(({ key, content }) => (
          <View key={key} style={[StyleSheet.absoluteFill, key !== chosen && styles.hidden]}>
            {content}
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1, overflow: 'hidden' },
  /** Not `display: 'none'`, so that lists keep their size and scroll position. */
  hidden: { visibility: 'hidden' } as object,
});
