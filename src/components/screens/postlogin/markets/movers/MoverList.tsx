import { type ReactElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { Loader } from '@/components/common/screen/Loader';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { openQuote } from '@/services/openQuote';
import { PricedRow } from '../PricedRow';
import { useRowsInSteps } from '../useRowsInSteps';
import type { MoverRow } from './moverRecords';
import type { LoadedMovers } from './useMoverList';

interface MoverListProps {
  list: LoadedMovers;
  header: ReactElement | undefined;
  /** What stands under each symbol. */
  detail: 'compName' | 'symDetails1';
  /** Each reply is shown from its first row. */
  rewinds?: boolean;
}

export function MoverList({ list, header, detail, rewinds }: MoverListProps) {
  const { rows, reply, state, pending } = list;
  const view = useRef<FlatListRef<MoverRow>>(null);
  useEffect(() => {
    if (rewinds && reply) view.current?.scrollToOffset({ offset: 0, animated: false });
  }, [rewinds, reply]);

  const open = ({ symObj }: MoverRow) => {
    openQuote(symObj, reply?.exchange);
    logAnalyticsEvent(ANALYTICS_IDS.MARKET_MOVERS_QUOTE, {
      symbolName: symObj.compName,
      key_map: symObj.mappingSymbolUniqDesc,
    });
  };
  return (
    <View style={styles.page}>
      <FlatList
        ref={view}
        {...useRowsInSteps(rows)}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item, index }) => (
          <PricedRow row={item} detail={item.symObj[detail]} ruled={index > 0} onPress={() => open(item)} />
        )}
        contentContainerStyle={styles.rows}
        ListHeaderComponent={header}
        ListEmptyComponent={<ListStates list={list} empty={<EmptyView text="No data available" />} />}
        refreshing={list.refreshing}
        onRefresh={list.refresh}
      />
      {pending && pending !== 'pull' && state !== 'loading' && <Loader />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  rows: { paddingHorizontal: '5%', paddingBottom: 40 },
});
