/*
 * Shows the news of one category under a search field, and swaps it for search results once the
 * text is long enough. The category's list is held by the outer component, so it outlives a
 * search; the results have a list of their own, which goes when the text gets short again. A
 * refresh from either list resets the text and reloads the category's pages.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SearchField } from '@/components/common/input/SearchField';
import { useServerList } from '@/components/common/list/useServerList';
import { useCovered } from '@/components/common/screen/useCovered';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { useOnShown } from '@/components/common/screen/useOnShown';
import { newsPages } from '@/components/common/trading/news/newsPages';
import { dismissKeyboard } from '@/platform/keyboard';
import { joinNews } from '@/utils/news';
import { NewsList } from './NewsList';
import { getNewsRequest, type NewsTopic, searchNews } from './newsCalls';

/**
 * Counted on the raw text, spaces included: "TC" still shows the category's pages, "TCS" mounts
 * the results.
 */
const SHORTEST_SEARCH = 3;

/** One tab of the news, or the results of a search in it. */
export function NewsCategory({ category }: { category: NewsTopic }) {
  const pages = useNewsPages(category);
  const [text, setText] = useState('');
  const [searchFocus, setSearchFocus] = useState(false);
  useOnBlur(dismissKeyboard);
  useCovered(() => setText(''));
  // Both lists get this. Called from the results, it also unmounts them, since the text falls
  // below the shortest search, and the client ends on the category's own list.
  const startAfresh = () => {
    setText('');
    pages.reload();
  };
  return (
    <>
      <SearchField
        label="Search news"
        placeholder="Search for stocks, commodity…"
        returnKeyType="search"
        text={text}
        style={styles.search}
        onChangeText={setText}
        onFocus={() => setSearchFocus(true)}
        onBlur={() => setSearchFocus(false)}
      />
      {text.length >= SHORTEST_SEARCH ? (
        <Found searchString={text} category={category} onRefresh={startAfresh} />
      ) : (
        <NewsList list={pages} dimmed={searchFocus} onRefresh={startAfresh} />
      )}
    </>
  );
}

function useNewsPages(category: NewsTopic) {
  const pages = useServerList({
    ...newsPages({}, ({ ask }, paginationObj) => ask(getNewsRequest, { paginationObj, category })),
    // These stand after the spread, so they win over entries of the same name that newsPages may
    // return.
    rows: ({ page }) => page.newsArray,
    joinPages: joinNews,
  });
  // Loads another page on each return, and keeps the scroll position.
  useOnShown(pages.state === 'empty' ? pages.update : pages.loadMore);
  return pages;
}

interface FoundProps {
  searchString: string;
  category: NewsTopic;
  onRefresh: () => void;
}

function Found({ searchString, category, onRefresh }: FoundProps) {
  const found = useServerList({
    query: { searchString, category },
    keepData: true,
    load: ({ ask }, query) => ask(searchNews, query),
    // A search answers with a flat array, while NewsList takes groups, so all hits go into one
    // group. No hits give no group at all instead of a group without news.
    rows: ({ newsArray }) => (newsArray.length > 0 ? [{ date: '', news: newsArray }] : []),
    // No message for each typed letter: the list shows that the search has failed.
    onFailure: () => {},
  });
  return <NewsList list={found} onRefresh={onRefresh} />;
}

const styles = StyleSheet.create({ search: { height: 40, marginHorizontal: '5%', marginTop: 12 } });
