import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { RequestFailedView } from './RequestFailedView';
import type { ServerList } from './useServerList';

interface ListStatesProps {
  list: Pick<ServerList<unknown>, 'state' | 'reload'>;
  /** Shown when the server has nothing to show. */
  empty: ReactNode;
  /** Drawn only while there are rows. */
  children: ReactNode;
}

/** Loading, data, empty or failed: what a list shows, decided once. */
export function ListStates({ list, empty, children }: ListStatesProps) {
  const { colorPalette } = useTheme();
  switch (list.state) {
    case 'data':
      return children;
    case 'empty':
      return empty;
    case 'failed':
      return <RequestFailedView refresh={list.reload} />;
    case 'loading':
      return (
        <View style={styles.loading}>
          <ActivityIndicator accessibilityLabel="Loading" size="large" color={colorPalette.INDICATOR} />
        </View>
      );
  }
}

const styles = StyleSheet.create({ loading: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
