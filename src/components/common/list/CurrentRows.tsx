import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loader } from '@/components/common/screen/Loader';
import type { Loaded } from '@/services/api/DataLoader';

interface CurrentRowsProps {
  list: Pick<Loaded<unknown>, 'state' | 'outdated' | 'superseded'>;
  children: ReactNode;
}

/**
 * Wraps a list whose rows the client can act on. Covers them with a loader after a write that may have changed them, and
 * while those of another choice are loaded.
 */
export function CurrentRows({ list, children }: CurrentRowsProps) {
  const covered = list.state === 'data' && (list.outdated || list.superseded);
  return (
    <View style={styles.list}>
      <View aria-hidden={covered} style={styles.list}>
        {children}
      </View>
      {covered && <Loader />}
    </View>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
