import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagerProps } from './pagerProps';

/** In a browser a pager would take every sideways drag from rows and charts: the pages lie on top of each other. */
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
  /** Keeps its size, and so its lists keep their rows and their place. */
  hidden: { visibility: 'hidden' } as object,
});
