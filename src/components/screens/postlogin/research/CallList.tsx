import { useCallback, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerData } from '@/components/common/load/useServerData';
import { useSheet } from '@/components/common/sheet/useSheet';
import { logAnalyticsEvent } from '@/platform/analytics';
import { checkForReqFailed } from '@/services/api/checkForReqFailed';
import { getAppInfo } from '@/utils/appConfig';
import type { SegmentType } from '@/utils/marketFilters';
import { CallCard } from './CallCard';
import { DetailPopup } from './DetailPopup';
import { CALLS } from './knownCalls';
import { getResearch } from './researchCalls';
import type { ResearchCall, ResearchCallGroup } from './researchRecords';
import { groupsOf } from './researchRules';

export interface ResearchSegment {
  segmentType: SegmentType;
  /** The configuration key of the text for an empty list. */
  emptyKey: string;
  /** The analytics event of the first visit. */
  event: string;
  /** The group that is shown first. */
  startsOn?: 0 | 1;
}

/** The research calls of a segment, of which one of two groups is shown. */
export function CallList({ segmentType, emptyKey, event, startsOn = 0 }: ResearchSegment) {
  const { openPopUp } = useSheet();
  useEffect(() => logAnalyticsEvent(event), [event]);
  const research = useServerData({
    load: ({ ask }) => ask(getResearch, { segmentType }).then(groupsOf),
    clearOn: checkForReqFailed,
    knownRows: CALLS.in((all: Required<ResearchCallGroup>[]) =>
      all.flatMap(({ callRecords }) => callRecords),
    ),
  });
  const [wanted, setWanted] = useState<number>(startsOn);
  const groups = research.data ?? [];
  const shown = wanted < groups.length ? wanted : 0;

  const renderItem = useCallback(
    ({ item: call }: { item: ResearchCall }) => (
      <CallCard call={call} onPress={() => openPopUp(DetailPopup, { call }, { label: 'Research call' })} />
    ),
    [openPopUp],
  );
  const empty = <EmptyView text={getAppInfo(emptyKey)} />;
  return (
    <>
      {groups.length > 0 && (
        <SegmentToggle
          label="Kind of calls"
          options={groups.map(({ type }, index) => ({ key: String(index), label: type }))}
          chosen={String(shown)}
          style={styles.toggle}
          onChoose={(key) => setWanted(Number(key))}
        />
      )}
      {/* A research call may have been withdrawn or reversed meanwhile. */}
      <CurrentRows list={research}>
        <FlatList
          key={shown}
          data={groups[shown]?.callRecords}
          renderItem={renderItem}
          refreshing={research.refreshing}
          onRefresh={research.refresh}
          contentContainerStyle={styles.list}
          ListEmptyComponent={research.data ? empty : <ListStates list={research} empty={empty} />}
        />
      </CurrentRows>
    </>
  );
}

const styles = StyleSheet.create({
  toggle: { alignSelf: 'flex-end', maxWidth: '90%', marginVertical: 12, marginRight: '5%' },
  list: { gap: 12, paddingBottom: 100 },
});
