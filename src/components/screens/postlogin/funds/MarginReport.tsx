import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { logAnalyticsEvent } from '@/platform/analytics';
import { MARGIN_LIMITS } from '@/services/marginLimits';
import { goBack, goTo } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';

/** Room for the toast below the "Try Again" button. */
const TOAST_ROOM = 72;

function MarginReport() {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const list = useServerList({
    load: ({ renewed }) => renewed(MARGIN_LIMITS),
    rows: (limits) => limits,
    changedBy: 'funds',
  });
  useLoaderWhile(list.state === 'loading' || list.pending === 'focus');

  const addFunds = () => {
    goTo(SCREEN_ID.ADD_FUNDS);
    logAnalyticsEvent(ANALYTICS_IDS.MARGIN_REPORT_TO_ADD_FUND);
  };
  return (
    <>
      <NavigationHeader leave="close" title={CONSTANT_VALUES.MARGIN_REPORTS_TXT} onLeave={goBack} />
      <CurrentRows list={list}>
        <FlatList
          data={list.rows}
          refreshing={list.refreshing}
          onRefresh={list.refresh}
          ListHeaderComponent={
            <View style={styles.row}>
              <Text style={styles.column}>{CONSTANT_VALUES.DESCRIPTION_TXT}</Text>
              <Text style={styles.column}>{CONSTANT_VALUES.BALANCE_TXT}</Text>
            </View>
          }
          renderItem={({ item, index }) => (
            <View accessible role="group" style={[styles.row, index === list.rows.length - 1 && styles.last]}>
              <Text style={styles.name}>{item.desc}</Text>
              <Text style={styles.balance}>{item.balance}</Text>
            </View>
          )}
          ListEmptyComponent={
            list.state === 'loading' ? null : (
              <ListStates list={list} empty={<EmptyView text="No data available" />} />
            )
          }
          ListFooterComponent={
            // Before the rows it would stand where they come.
            list.state === 'loading' ? null : (
              <Button
                outlined
                icon="AddFunds"
                label={CONSTANT_VALUES.ADD_FUNDS_TXT}
                style={[styles.add, { marginBottom: TOAST_ROOM + bottom }]}
                onPress={addFunds}
              />
            )
          }
        />
      </CurrentRows>
    </>
  );
}

export const MarginReportScreen = screen(MarginReport);

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingHorizontal: '5%',
    paddingVertical: 15,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  last: { backgroundColor: c.AVAILABLE_TXT_BG },
  column: { ...TYPE.small, color: c.SUB_TEXT },
  name: { flex: 1, ...TYPE.small, color: c.HEADER_TEXT },
  balance: { ...TYPE.item, color: c.HEADER_TEXT },
  add: { alignSelf: 'center', marginTop: 28 },
}));
