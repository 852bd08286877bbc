import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAwaited, type Loaded, type LoadReason } from '@/components/common/load/DataLoader';
import { Loader } from '@/components/common/screen/Loader';

interface CurrentRowsProps {
  list: Pick<Loaded<unknown>, 'state' | 'outdated' | 'pending'>;
  /** Loads before which the rows may have changed by themselves: nothing is done with them until the answer. */
  awaits?: readonly LoadReason[];
  children: ReactNode;
}

/** Around a list whose rows can be acted on: while a write has outdated them, a loader covers them, and only them. */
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
