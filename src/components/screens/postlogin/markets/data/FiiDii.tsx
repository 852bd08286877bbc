import { DataScreen } from '@/components/common/header/DataScreen';
import { useServerList } from '@/components/common/list/useServerList';
import { useKept } from '@/components/common/load/useKept';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { CONSTANT_VALUES } from '@/constants/values';
import { entryOf } from '@/utils/marketFilters';
import { Bar, BarText, DataList, DateBand } from '../DataList';
import { MARKET_FILTERS } from '../filterLists';
import { FilterChoice, optedOf, usePick } from './choices';
import { type FiiDiiPeriod, FiidiiAll } from './dataCalls';
import { fiiDiiCharts } from './fiiDiiCharts';
import { SignedBars } from './SignedBars';

function Period({ date }: { date: FiiDiiPeriod }) {
  const offered = entryOf(useKept(MARKET_FILTERS.Equity), 'fiiDiiData');
  const [picked, pick] = usePick();
  const list = useServerList({
    query: picked,
    load: async ({ ask, kept }, wanted) => {
      const category =
        wanted ?? optedOf(entryOf(await kept(MARKET_FILTERS.Equity), 'fiiDiiData')?.categoryFilter);
      const { fiiDiiData } = await ask(FiidiiAll, { date, category });
      return fiiDiiCharts(fiiDiiData, category);
    },
    rows: (charts) => charts,
    clearOn: () => true,
  });
  return (
    <DataList
      list={list}
      header={
        <Bar>
          <FilterChoice filter={offered?.categoryFilter} picked={picked} onPick={pick} />
          <BarText text="Rs Crores" />
        </Bar>
      }
      renderRow={(chart) => (
        <>
          {chart.date ? <DateBand date={chart.date} /> : null}
          <SignedBars chart={chart} />
        </>
      )}
    />
  );
}

const TABS = [CONSTANT_VALUES.DAILY, CONSTANT_VALUES.MONTHLY, CONSTANT_VALUES.YEARLY].map((period) => ({
  key: period,
  label: period,
  page: <Period date={period} />,
}));

function FiiDii() {
  return (
    <DataScreen title="FII/DII Data" tabbed>
      <TopTabs tabs={TABS} />
    </DataScreen>
  );
}

export const FiiDiiScreen = screen(FiiDii);
