import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { DataScreen } from '@/components/common/header/DataScreen';
import { DropDown } from '@/components/common/input/DropDown';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { CorporateActionRow } from '@/components/common/trading/CorporateActionRow';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { orNone } from '@/services/api/orNone';
import { useParams } from '@/services/navigation';
import { about } from '@/services/quotes/quoteCalls';
import { getAllEvents, getEventFilter } from './fundamentalsCalls';

export const Events = screen(function CompanyEvents() {
  const { symbol } = useParams<'Events'>();
  const [filters, setFilters] = useState<string[]>([]);
  const [picked, setPicked] = useState<string>();
  const events = useServerList({
    query: picked,
    keepData: true,
    reloadOn: [],
    clearOn: () => true,
    load: async ({ ask, reason }, action) => {
      let offered = filters;
      if (offered.length === 0 && reason !== 'pull') {
        offered = (await orNone(ask(getEventFilter, { type: 'Events' })))?.filterList ?? [];
        setFilters(offered);
      }
      return ask(getAllEvents, { action: action ?? offered[0] ?? 'ALL', ...about(symbol) });
    },
    rows: (reply) => reply.events,
  });
  const { compName } = symbol;
  useEffect(() => logAnalyticsEvent(ANALYTICS_IDS.QUOTE_EVENTS, { symbolName: compName }), [compName]);

  return (
    <DataScreen title={`EVENTS - ${symbol.symbol}`}>
      <View style={styles.filter}>
        {(filters.length > 0 || events.state !== 'loading') && (
          <DropDown
            keepsOrder
            values={filters}
            opted={picked}
            shortened={(action) => (action.includes('ANN') ? 'ANNCMENT.' : action)}
            selectedValue={setPicked}
          />
        )}
      </View>
      <RowLine />
      <FlatList
        data={events.rows}
        renderItem={({ item }) => <CorporateActionRow record={item} company={symbol} />}
        ItemSeparatorComponent={RowLine}
        ListEmptyComponent={<ListStates list={events} empty={<EmptyView text="No Events available" />} />}
        style={events.superseded && styles.outdated}
        refreshing={events.refreshing}
        onRefresh={events.refresh}
      />
    </DataScreen>
  );
});

const styles = StyleSheet.create({
  filter: { height: 64, justifyContent: 'center', paddingHorizontal: '5%' },
  outdated: { opacity: 0.3 },
});
