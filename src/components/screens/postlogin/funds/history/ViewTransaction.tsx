import { useRef, useState } from 'react';
import { View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { DateRangeCalendar } from '@/components/common/calendar/DateRangeCalendar';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Icon } from '@/components/common/icons';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { screen } from '@/components/common/screen/screen';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { useSortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import { isFiltered } from '@/components/common/sortFilter/sortFilterChoice';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { goBack } from '@/services/navigation';
import { getAppInfo } from '@/utils/appConfig';
import { TYPE } from '@/utils/fonts';
import type { FundsTransaction } from '../fundsRecords';
import { TransactionRow } from './TransactionRow';
import { useHistory } from './useHistory';

const renderRow = ({ item }: { item: FundsTransaction }) => <TransactionRow transaction={item} />;

function ViewTransaction() {
  const styles = useStyles(sheet);
  const { list, offered, stored, period, pickPeriod, applyFilter } = useHistory();
  const [calendarShown, setCalendarShown] = useState(false);
  const rows = useRef<FlatListRef<FundsTransaction>>(null);
  useScrollToStartOnFocus(rows);

  const filtered = isFiltered(stored);
  const openSheet = useSortFilterSheet({ chosen: stored, onApply: applyFilter });
  const days = period ? `${period.fromDate} - ${period.toDate}` : '';
  return (
    <>
      <NavigationHeader title="Transaction History" onLeave={goBack} />
      <View style={styles.bar}>
        <Touchable
          accessibilityLabel={`Period ${days}`}
          style={styles.period}
          onPress={() => setCalendarShown(true)}
        >
          <Icon name="Calendar" size={20} color={styles.active.color} />
          <Text style={styles.days}>{days}</Text>
        </Touchable>
        <Touchable
          accessibilityLabel={filtered ? 'Filter, in use' : 'Filter'}
          disabled={!offered}
          style={styles.filter}
          onPress={() => openSheet({ tags: offered?.filterBy, sortKeys: offered?.sortBy }, 'Filter and sort')}
        >
          <Icon name="Filter" size={22} color={(filtered ? styles.active : styles.idle).color} />
        </Touchable>
      </View>
      <CurrentRows list={list}>
        <FlatList
          ref={rows}
          data={list.rows}
          renderItem={renderRow}
          refreshing={list.refreshing}
          onRefresh={list.refresh}
          contentContainerStyle={styles.rows}
          ListEmptyComponent={
            <ListStates
              list={list}
              empty={<EmptyView text={getAppInfo(CONFIG_MESSAGES_KEY.EMPTY_TRANSACTION_HISTORY)} />}
              tags={stored.optedFilter}
            />
          }
        />
      </CurrentRows>
      {calendarShown && (
        <DateRangeCalendar
          from={period?.fromDate}
          to={period?.toDate}
          maxDateRange={offered?.dateFilter.maxDateRange}
          defaultDays={30}
          onSelect={(from, to) => {
            setCalendarShown(false);
            pickPeriod(from, to);
          }}
          onCancel={() => setCalendarShown(false)}
        />
      )}
    </>
  );
}

export const ViewTransactionScreen = screen(ViewTransaction);

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: '5%',
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  period: { flexDirection: 'row', alignItems: 'center', minWidth: 44, height: 52, gap: 10 },
  days: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  filter: { width: 44, alignItems: 'flex-end', justifyContent: 'center' },
  active: { color: c.INDICATOR },
  idle: { color: c.GREY },
  rows: { paddingBottom: 50 },
}));
