import { useMemo, useRef, useState } from 'react';
import { LayoutAnimation, StyleSheet } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { BarButton } from '@/components/common/header/BarButton';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useLoaderOnReturn } from '@/components/common/load/useLoaderOnReturn';
import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { CallFailed } from '@/services/api/ask';
import { askAndKeepTime } from '@/services/api/askAndKeepTime';
import { checkForReqFailed } from '@/services/api/checkForReqFailed';
import type { Load } from '@/services/api/DataLoader';
import { getAppInfo } from '@/utils/appConfig';
import { isEmptyObject } from '@/utils/symbols';
import { DiscrepancyBanner } from '../engine/DiscrepancyBanner';
import { AsOnDate, ReportBar } from '../engine/ReportBar';
import { ReportBody, ReportFrame } from '../engine/ReportFrame';
import { sharingQueries } from '../engine/reportQuery';
import { useSharing } from '../engine/useSharing';
import { getPortfolio } from '../reportCalls';
import type { Grouping } from '../reportRecords';
import { type Group, groupsOf, type Line, linesOf } from './allocation';
import { PortfolioHead } from './PortfolioHead';
import { GroupRow, HoldingRow } from './PortfolioRows';

const UNFOLDING = LayoutAnimation.create(300, 'easeInEaseOut', 'opacity');

const queries = () => sharingQueries({ email: ['Portfolio', ''], download: ['Portfolio', ''] });

/** Some parts of the report may fail to load, but not all. */
async function load(calls: Load) {
  const report = await askAndKeepTime(calls, getPortfolio, {});
  if (!report || isEmptyObject(report)) throw new CallFailed({ kind: 'incomplete' });
  return report;
}

/** The only report without a period, filters and an entry in the filter list. */
export const PortfolioReportScreen = screen(function PortfolioReport() {
  return (
    <ReportFrame title="Portfolio Report">
      <ReportBody>
        <Portfolio />
      </ReportBody>
    </ReportFrame>
  );
});

function Portfolio() {
  const loaded = useServerData({ load, clearOn: checkForReqFailed, changedBy: 'holdings' });
  const report = loaded.data;
  useLoaderOnReturn(loaded);
  const share = useSharing('portfolio');
  const list = useRef<FlatListRef<Line>>(null);
  useScrollToStartOnFocus(list);

  const [grouping, setGrouping] = useState<Grouping>('sector');
  // After another reply or grouping, all groups are collapsed.
  const groups = useMemo(() => groupsOf(report, grouping), [report, grouping]);
  const [expanded, setExpanded] = useState<Group[]>([]);
  const lines = useMemo(() => linesOf(groups, expanded), [groups, expanded]);
  const toggle = (tapped: Group) => {
    LayoutAnimation.configureNext(UNFOLDING);
    setExpanded((before) => groups.filter((group) => before.includes(group) !== (group === tapped)));
  };

  const shareButton = (
    <BarButton label="Share" picture="Share_Blue" onPress={() => share(report?.asOnDate, queries)} />
  );
  const empty = <EmptyView text={getAppInfo(CONFIG_MESSAGES_KEY.EMPTY_RPT_PORTFOLIO)} />;
  return (
    <>
      <DiscrepancyBanner reply={report} />
      {report && (
        <ReportBar buttons={shareButton}>
          <AsOnDate date={report.asOnDate} />
        </ReportBar>
      )}
      <FlatList
        ref={list}
        data={lines}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) =>
          'group' in item ? (
            <GroupRow entry={item.group} expanded={item.expanded} onPress={() => toggle(item.group)} />
          ) : (
            <HoldingRow row={item.holding} />
          )
        }
        contentContainerStyle={styles.lines}
        ListHeaderComponent={
          report && (
            <PortfolioHead report={report} grouping={grouping} entries={groups} onGrouping={setGrouping} />
          )
        }
        ListEmptyComponent={<ListStates list={loaded} empty={empty} />}
        refreshing={loaded.refreshing}
        onRefresh={loaded.refresh}
      />
    </>
  );
}

const styles = StyleSheet.create({ lines: { paddingBottom: 32 } });
