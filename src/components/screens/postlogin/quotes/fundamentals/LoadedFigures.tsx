import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import type { ServerData } from '@/components/common/load/useServerData';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { awaitsChoice } from '@/services/api/loaded';

interface LoadedFiguresProps {
  of: Pick<ServerData<unknown>, 'state' | 'pending' | 'superseded' | 'reload'>;
  children?: ReactNode;
}

/**
 * Figures with their loading, empty and failed states. While those of another choice load, the old ones are dimmed under
 * a spinner, because the switch above already shows the new choice.
 */
export function LoadedFigures({ of, children }: LoadedFiguresProps) {
  const styles = useStyles(sheet);
  const { state, reload } = of;
  const waiting = awaitsChoice(of);
  if (state !== 'data') {
    const list = { state: waiting ? 'loading' : state, reload } as const;
    return <ListStates list={list} empty={<EmptyView text="No Data Available" />} />;
  }
  return (
    <View>
      <View style={waiting && styles.faded}>{children}</View>
      {waiting && (
        <ActivityIndicator
          accessibilityLabel="Loading"
          size="large"
          color={styles.ink.color}
          style={styles.spinner}
        />
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  faded: { opacity: 0.3 },
  spinner: { position: 'absolute', top: 96, alignSelf: 'center', pointerEvents: 'none' },
  ink: { color: c.INDICATOR },
}));
