import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import type { ServerData } from '@/components/common/load/useServerData';
import { Loader, LoadingWord } from '@/components/common/screen/Loader';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { RequestFailedView } from './RequestFailedView';
import { RetryLine } from './RetryLine';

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
  const styles = useStyles(sheet);
  const hasRows = list.state === 'data';
  const hasFailed = list.stale && !list.pending;
  const isShut = hasRows && list.outdated && covered;
  if (isShut && hasFailed) return <RequestFailedView refresh={list.reload} />;
  const isCovered = isShut || (hasRows && list.superseded);
  // An empty list may lack a new row.
  const mayLackChanges = (hasRows || list.state === 'empty') && (list.outdated || list.unsure) && !isShut;
  return (
    <View style={styles.list}>
      <View aria-hidden={isCovered} style={styles.list}>
        {children}
      </View>
      {isCovered && <Loader />}
      {mayLackChanges && (
        <View style={styles.line}>
          {hasFailed ? (
            <RetryLine text={OUTDATED} onRetry={list.reread} />
          ) : (
            <>
              <LoadingWord text={OUTDATED} />
              <View role="status" style={styles.words}>
                <Text style={styles.text}>{OUTDATED}</Text>
              </View>
              <ActivityIndicator accessibilityLabel="Loading" size="small" color={styles.spinner.color} />
            </>
          )}
        </View>
      )}
    </View>
  );
}

const OUTDATED = 'This may not show your latest changes yet.';

const sheet = themedStyles((c) => ({
  list: { flex: 1 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: '4%',
    backgroundColor: c.LIGHTGREYBG,
  },
  words: { flexShrink: 1 },
  text: { ...TYPE.small, color: c.SUB_TEXT },
  spinner: { color: c.INDICATOR },
}));
