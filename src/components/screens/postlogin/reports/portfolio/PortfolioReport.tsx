import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { BarButton } from '@/components/common/header/BarButton';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useLoaderOnReturn } from '@/components/common/load/useLoaderOnReturn';
import { useServerData } from '@/components/common/load/useServerData';
import { UNFOLDING } from '@/components/common/motion/UnfoldingPage';
import { screen } from '@/components/common/screen/screen';
import { useCovered } from '@/components/common/screen/useCovered';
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
import { ReportScroll } from '../engine/ReportScroll';
import { sharingQueries } from '../engine/reportQuery';
import { useSharing } from '../engine/useSharing';
import { getPortfolio } from '../reportCalls';
import type { Grouping } from '../reportRecords';
import { type Group, groupsOf, type Line, linesOf } from './allocation';
import { PortfolioHead } from './PortfolioHead';
import { GroupRow, HoldingRow } from './PortfolioRows';

const QUERIES = sharingQueries({ email: ['Portfolio', ''], download: ['Portfolio', ''] });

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
  const groups = useMemo(() => groupsOf(report, grouping), [report, grouping]);
  const [expanded, setExpanded] = useState<readonly string[]>([]);
  const collapse = () => setExpanded([]);
  useCovered(collapse);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the client asks for starts collapsed
  useEffect(collapse, [grouping, loaded.round]);
  const refresh = () => {
    // Not with the answer, by which the client may have opened another group.
    collapse();
    loaded.refresh();
  };
  const [unfolded, setUnfolded] = useState(expanded);
  useEffect(() => {
    const timer = setTimeout(() => setUnfolded(expanded), UNFOLDING);
    return () => clearTimeout(timer);
  }, [expanded]);
  const lines = useMemo(() => linesOf(groups, expanded, unfolded), [groups, expanded, unfolded]);
  const toggle = ({ type }: Group) =>
    setExpanded(expanded.includes(type) ? expanded.filter((other) => other !== type) : [...expanded, type]);

  const shareButton = (
    <BarButton label="Share" picture="Share_Blue" onPress={() => share(report?.asOnDate, QUERIES)} />
  );
  const head = (
    <>
      {/* Also without a report, or the banner would move when that comes. */}
      <ReportBar buttons={report && shareButton}>{report && <AsOnDate date={report.asOnDate} />}</ReportBar>
      <DiscrepancyBanner reply={report} />
    </>
  );
  const empty = <EmptyView text={getAppInfo(CONFIG_MESSAGES_KEY.EMPTY_RPT_PORTFOLIO)} />;
  return (
    <CurrentRows list={loaded}>
      <FlatList
        ref={list}
        data={lines}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) =>
          'group' in item ? (
            <GroupRow
              group={item.group}
              expanded={item.expanded}
              fadesOut={grouping === 'sector'}
              onPress={() => toggle(item.group)}
            />
          ) : (
            <HoldingRow row={item.holding} />
          )
        }
        renderScrollComponent={(scroll) => <ReportScroll {...scroll} head={head} />}
        contentContainerStyle={styles.lines}
        ListHeaderComponent={
          report && (
            <PortfolioHead report={report} grouping={grouping} entries={groups} onGrouping={setGrouping} />
          )
        }
        ListEmptyComponent={<ListStates list={loaded} empty={empty} />}
        refreshing={loaded.refreshing}
        onRefresh={refresh}
      />
    </CurrentRows>
  );
}

const styles = StyleSheet.create({ lines: { paddingBottom: 32 } });
