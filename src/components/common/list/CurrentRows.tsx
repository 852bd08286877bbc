import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAwaited, type Loaded, type LoadReason } from '@/components/common/load/DataLoader';
import { Loader } from '@/components/common/screen/Loader';

interface CurrentRowsProps {
  list: Pick<Loaded<unknown>, 'state' | 'outdated' | 'pending'>;
  /** Also blocks the rows during these loads, because they may have changed on the server. */
  awaits?: readonly LoadReason[];
  children: ReactNode;
}

/** Wraps a list whose rows the client can change. Covers it with a loader while the rows are outdated. */
export function CurrentRows({ list, awaits = [], children }: CurrentRowsProps) {
  const covered = list.state === 'data' && isAwaited(list, awaits);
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
