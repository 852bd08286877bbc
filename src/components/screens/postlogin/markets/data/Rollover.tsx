import { DataScreen } from '@/components/common/header/DataScreen';
import { useServerList } from '@/components/common/list/useServerList';
import { useKept } from '@/components/common/load/useKept';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { CONSTANT_VALUES } from '@/constants/values';
import { entryOf } from '@/utils/marketFilters';
import { DataList } from '../DataList';
import { MARKET_FILTERS } from '../filterLists';
import { FilterChoice, optedOf, usePick } from './choices';
import { RolloverHeads, RolloverRow } from './contractRows';
import { getRollOverAll, type RolloverRank } from './dataCalls';

function Ranking({ category }: { category: RolloverRank }) {
  const offered = entryOf(useKept(MARKET_FILTERS.Derivative), 'rolloverAnalysis');
  const [picked, pick] = usePick();
  const list = useServerList({
    query: picked,
    load: async ({ ask, kept }, wanted) => {
      const instrument =
        wanted ??
        optedOf(entryOf(await kept(MARKET_FILTERS.Derivative), 'rolloverAnalysis')?.instrumentFilter);
      return ask(getRollOverAll, { segmentType: 'Derivative', category, instrument });
    },
    rows: ({ rolloverAnalysisData }) => rolloverAnalysisData,
    clearOn: () => true,
  });
  return (
    <DataList
      list={list}
      bar={offered && <FilterChoice filter={offered.instrumentFilter} picked={picked} onPick={pick} />}
      heads={<RolloverHeads centred />}
      renderRow={(record) => <RolloverRow record={record} centred />}
    />
  );
}

const tab = (label: string, category: RolloverRank) => ({
  key: category,
  label,
  page: <Ranking category={category} />,
});

const TABS = [
  tab(CONSTANT_VALUES.HIGHEST_ROLLOVER, CONSTANT_VALUES.HIGHEST),
  tab(CONSTANT_VALUES.LOWEST_ROLLOVER, CONSTANT_VALUES.LOWEST),
];

function Rollover() {
  return (
    <DataScreen title="Rollover Analysis" tabbed>
      <TopTabs tabs={TABS} />
    </DataScreen>
  );
}

export const RolloverScreen = screen(Rollover);
