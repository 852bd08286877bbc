import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { RequestFailedView } from './RequestFailedView';
import type { ServerList } from './useServerList';

interface ListStatesProps {
  list: Pick<ServerList<unknown>, 'state' | 'reload'>;
  /** Shown when the server has nothing to show. */
  empty: ReactNode;
  /** For a list with little room, where the usual height would push "Try Again" out of sight. */
  failedHeight?: number;
}

/**
 * What stands in place of a list's rows: that they are loading, that there are none, or that they couldn't be
 * loaded. As the list's `ListEmptyComponent`, so that pulling works there too.
 */
export function ListStates({ list, empty, failedHeight }: ListStatesProps) {
  const { colorPalette } = useTheme();
  switch (list.state) {
    case 'data':
      return null;
    case 'empty':
      return empty;
    case 'failed':
      return <RequestFailedView refresh={list.reload} height={failedHeight} />;
    case 'loading':
      return (
        <View style={styles.loading}>
          <ActivityIndicator accessibilityLabel="Loading" size="large" color={colorPalette.INDICATOR} />
        </View>
      );
  }
}

const styles = StyleSheet.create({ loading: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
