import { useContext } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import type { ServerData } from '@/components/common/load/useServerData';
import { HasBottomBar } from '@/components/common/screen/BottomInset';
import { LoadingWord } from '@/components/common/screen/Loader';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { RetryLine } from './RetryLine';

type Shown = Pick<ServerData<unknown>, 'state' | 'outdated' | 'unsure' | 'stale' | 'pending' | 'reread'>;

interface OutdatedLineProps {
  /** One list, or all that stand above the line. */
  list: Shown | readonly Shown[];
  text?: string;
}

/** An empty list may lack a new row. */
const mayBeOld = ({ state, outdated, unsure }: Shown) =>
  (state === 'data' || state === 'empty') && (outdated || unsure);

/**
 * Stands below what may be old, because of a write or since yesterday. Has a spinner until that has been loaded, or "Try
 * Again".
 */
export function OutdatedLine({ list, text = 'These may not be the latest figures.' }: OutdatedLineProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const hasBottomBar = useContext(HasBottomBar);
  const old = [list].flat().filter(mayBeOld);
  if (old.length === 0) return null;
  return (
    <View style={[styles.line, !hasBottomBar && { paddingBottom: bottom }]}>
      {old.every(({ stale, pending }) => stale && !pending) ? (
        <RetryLine text={text} onRetry={() => old.map(({ reread }) => reread())} />
      ) : (
        <>
          <LoadingWord text={text} />
          <View role="status" style={styles.words}>
            <Text style={styles.text}>{text}</Text>
          </View>
          <ActivityIndicator accessibilityLabel="Loading" size="small" color={styles.spinner.color} />
        </>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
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
