import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { BarButton } from '@/components/common/header/BarButton';
import { CREATE_BUTTON_ROOM, CreateButton } from '@/components/common/list/CreateButton';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { useServerList } from '@/components/common/list/useServerList';
import { useOffered } from '@/components/common/load/useOffered';
import { useSheet } from '@/components/common/sheet/useSheet';
import { isFiltered, NOTHING_CHOSEN } from '@/components/common/sortFilter/sortFilterChoice';
import { StatusList } from '@/components/common/tabs/StatusTabs';
import { SCREEN_ID } from '@/constants/screens';
import { KeptReply } from '@/services/api/KeptReply';
import { goTo } from '@/services/navigation';
import type { EsipOrderRecord, SipSection } from '@/utils/sips';
import { SIPS } from '../knownSips';
import { EsipFilterList, SipOrderbookList } from '../sipCalls';
import type { SipBook, SipCounts } from '../sipRecords';
import { SipCard } from './SipCard';
import { SipFilterSheet } from './SipFilterSheet';
import { SipOrderPopup } from './SipOrderPopup';

interface SipListProps {
  section: SipSection;
  setTabCount: (counts: SipCounts) => void;
}

/** What the server can filter and sort the SIPs by. */
const SIP_FILTERS = new KeptReply(
  async ({ ask }) => (await ask(EsipFilterList, {})).esipFilterList?.[0]?.advancedFilter,
);

/** The SIPs of one status, with a filter and an order of their own. */
export const SipList = memo(function SipList({ section, setTabCount }: SipListProps) {
  const { openPopUp } = useSheet();
  const [choice, setChoice] = useState(NOTHING_CHOSEN);

  const takeCounts = (book?: Partial<SipBook>) => book?.orderCount && setTabCount(book.orderCount);
  const list = useServerList({
    query: choice,
    goBack: setChoice,
    load: ({ ask }, { optedFilter = [], optedSortOrder = '', optedSortBy = '' }) =>
      ask(SipOrderbookList, {
        status: section,
        dateType: '1',
        filterObj: {
          fromDate: '',
          toDate: '',
          filterBy: optedFilter,
          sortOrder: optedSortOrder,
          sortBy: optedSortBy,
        },
      }),
    rows: ({ orders }) => orders,
    changedBy: 'sips',
    known: SIPS,
    onReply: takeCounts,
    onRefusal: ({ resp }) => takeCounts(resp?.data as Partial<SipBook> | undefined),
  });
  const offered = useOffered(SIP_FILTERS, list);

  const renderItem = useCallback(
    ({ item: sip }: { item: EsipOrderRecord }) => (
      <Touchable
        style={styles.card}
        onPress={() => openPopUp(SipOrderPopup, { sip }, { label: 'SIP details' })}
      >
        <SipCard sip={sip} showsStatus={section === 'All' || section === 'Cancelled'} />
      </Touchable>
    ),
    [openPopUp, section],
  );

  const filtered = isFiltered(choice);
  // Also shown for an empty list, since its filter may match nothing.
  const hasFilters = list.rows.length > 0 || filtered;
  const emptyText = section === 'All' ? 'SIPs Order is Empty' : `You don't have any ${section} SIP`;
  return (
    <CurrentRows list={list}>
      <StatusList
        data={list.rows}
        keyExtractor={SIPS.idOf}
        renderItem={renderItem}
        refreshing={list.refreshing}
        onRefresh={list.refresh}
        contentContainerStyle={styles.list}
        ItemSeparatorComponent={RowLine}
        ListHeaderComponent={
          hasFilters ? (
            // Keeps the button's place, since the filters may come after the SIPs.
            <View style={styles.head}>
              {offered && (
                <BarButton
                  label="Filter"
                  picture="Filter_Blue"
                  dot={filtered}
                  onPress={() =>
                    openPopUp(
                      SipFilterSheet,
                      { offered, chosen: choice, onApply: setChoice },
                      { label: 'Filters' },
                    )
                  }
                />
              )}
            </View>
          ) : undefined
        }
        ListFooterComponent={CREATE_BUTTON_ROOM}
        ListEmptyComponent={
          <ListStates
            list={list}
            empty={<EmptyView icon="EmptySips" text={emptyText} />}
            tags={choice.optedFilter}
          />
        }
      />
      <CreateButton
        list={list}
        label="New SIPs"
        firstLabel="CREATE SIPs"
        onPress={() => goTo(SCREEN_ID.SIP_STOCK_SEARCH)}
      />
    </CurrentRows>
  );
});

const styles = StyleSheet.create({
  list: { paddingHorizontal: '4%', paddingBottom: 0 },
  head: { minHeight: 44, alignItems: 'flex-end', marginRight: -10 },
  card: { paddingVertical: 14 },
});
