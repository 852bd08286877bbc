import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { FormFooter } from '@/components/common/keyboard/Form';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerList } from '@/components/common/list/useServerList';
import { useVisibleRows } from '@/components/common/live/useVisibleRows';
import { useWhileFocused } from '@/components/common/screen/focus';
import { screen } from '@/components/common/screen/screen';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { LOCAL_STORE } from '@/constants/localStore';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { logAnalyticsEvent } from '@/platform/analytics';
import { storeItem } from '@/platform/storage';
import { goBack, goTo } from '@/services/navigation';
import { onMessageArrival } from '@/services/notifications/notifications';
import { loadRecentSymbols } from '@/services/recentSymbols';
import { listAlerts } from '../alertCalls';
import { ALERT_RECENTS } from '../alertRecents';
import { subjectOfAlert } from '../alertSymbol';
import { ALERTS } from '../knownAlerts';
import { AlertCard } from './AlertCard';
import { AlertSearchBar } from './AlertSearchBar';
import { type AlertGroup, groupAlerts } from './alertList';
import { useAlertActions } from './useAlertActions';

function onAddAlert(): void {
  goTo(SCREEN_ID.SEARCH_ALERT);
  logAnalyticsEvent(ANALYTICS_IDS.ALERT_ADD_TO_SEARCH);
}

/** The client's price alerts. */
function ActiveAlert() {
  const list = useServerList({
    load: ({ ask }) => ask(listAlerts, { criteriaType: 'all' }),
    rows: ({ alertList }) => alertList,
    changedBy: 'alerts',
    known: ALERTS,
  });
  const { reread } = list;
  useWhileFocused(
    useCallback(() => {
      void storeItem(LOCAL_STORE.ALERT_ICON_SHOW, 'false');
      const cancel = loadRecentSymbols(ALERT_RECENTS);
      // The message may say that an alert has just been met.
      const stop = onMessageArrival(reread);
      return () => {
        cancel();
        stop();
      };
    }, [reread]),
  );

  const [searchText, setSearchText] = useState('');
  const groups = useMemo(() => groupAlerts(list.rows, searchText), [list.rows, searchText]);
  const visibleRows = useVisibleRows(groups, ([first]) => subjectOfAlert(first));
  const open = useAlertActions(list);

  // An alert that was just changed moves to the top, and the client follows it there.
  const scroller = useRef<FlatListRef<AlertGroup>>(null);
  const newest = groups[0]?.[0].alertID;
  useEffect(() => {
    if (newest !== undefined) scroller.current?.scrollToOffset({ offset: 0, animated: false });
  }, [newest]);

  return (
    <>
      <NavigationHeader title={CONSTANT_VALUES.ALERTS} leave="close" disableBorder onLeave={goBack} />
      <AlertSearchBar text={searchText} onChange={setSearchText} />
      <KeyboardRoom>
        <CurrentRows list={list}>
          <FlatList
            ref={scroller}
            data={groups}
            contentContainerStyle={styles.cards}
            keyExtractor={([first]) => first.sym}
            renderItem={({ item }) => <AlertCard group={item} onOpen={open} />}
            keyboardDismissMode="on-drag"
            refreshing={list.refreshing}
            onRefresh={list.refresh}
            ListEmptyComponent={
              <ListStates
                list={list.state === 'data' ? { ...list, state: 'empty' } : list}
                empty={<EmptyView icon="AlertBell" text={CONSTANT_VALUES.ALERTERROR} />}
              />
            }
            {...visibleRows}
          />
        </CurrentRows>
      </KeyboardRoom>
      <FormFooter>
        <Button label={CONSTANT_VALUES.ADD_ALERT2} style={styles.add} onPress={onAddAlert} />
      </FormFooter>
    </>
  );
}

export const ActiveAlertScreen = screen(ActiveAlert);

const styles = StyleSheet.create({
  cards: { paddingTop: 12 },
  add: { marginHorizontal: '5%', marginVertical: 12 },
});
