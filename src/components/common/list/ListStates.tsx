import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { LoadingWord } from '@/components/common/screen/Loader';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { EmptyView } from './EmptyView';
import { RequestFailedView } from './RequestFailedView';
import type { ServerList } from './useServerList';

interface ListStatesProps {
  list: Pick<ServerList<unknown>, 'state' | 'reload'>;
  /** Shown when the list is empty. */
  empty: ReactNode;
  /** What the list is filtered by. If nothing matches that, there may still be something. */
  tags?: readonly string[];
  /** For a low list, where "Try Again" would otherwise be out of view. */
  failedHeight?: number;
}

/**
 * What a list shows without rows: a spinner, the empty view or "Try Again". Pass it as `ListEmptyComponent`, so that
 * pull to refresh works there too.
 */
export function ListStates({ list, empty, tags = [], failedHeight }: ListStatesProps) {
  const { colorPalette } = useTheme();
  switch (list.state) {
    case 'data':
      return null;
    case 'empty':
      return tags.length > 0 ? <EmptyView text="Nothing matches your filter." /> : empty;
    case 'failed':
      return <RequestFailedView refresh={list.reload} height={failedHeight} />;
    case 'loading':
      return (
        <View style={styles.loading}>
          <LoadingWord />
          <ActivityIndicator accessibilityLabel="Loading" size="large" color={colorPalette.INDICATOR} />
        </View>
      );
  }
}

const styles = StyleSheet.create({ loading: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
