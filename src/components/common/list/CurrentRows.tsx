import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ServerData } from '@/components/common/load/useServerData';
import { Loader } from '@/components/common/screen/Loader';
import { OutdatedLine } from './OutdatedLine';
import { RequestFailedView } from './RequestFailedView';

interface CurrentRowsProps {
  list: Pick<
    ServerData<unknown>,
    'state' | 'outdated' | 'unsure' | 'superseded' | 'stale' | 'pending' | 'reload' | 'reread'
  >;
  /** A row isn't read again before the client acts on it, so after a write nobody can touch the rows until they are. */
  covered?: boolean;
  children: ReactNode;
}

/**
 * Wraps a list whose rows the client can act on. Covers those of another choice with a loader. After a write that may
 * have changed the rows, a line below them says so until they have been loaded: otherwise another row could pass for
 * what the client has just done.
 */
export function CurrentRows({ list, covered = false, children }: CurrentRowsProps) {
  const hasRows = list.state === 'data';
  const hasFailed = list.stale && !list.pending;
  const isShut = hasRows && list.outdated && covered;
  if (isShut && hasFailed) return <RequestFailedView refresh={list.reload} />;
  const isCovered = isShut || (hasRows && list.superseded);
  return (
    <View style={styles.list}>
      <View aria-hidden={isCovered} style={styles.list}>
        {children}
      </View>
      {isCovered && <Loader />}
      {!isShut && <OutdatedLine list={list} text={OUTDATED} />}
    </View>
  );
}

const OUTDATED = 'This may not show the latest changes yet.';

const styles = StyleSheet.create({ list: { flex: 1 } });
