import { DataScreen } from '@/components/common/header/DataScreen';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import type { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { useParams } from '@/services/navigation';
import { DataList } from '../DataList';
import { OIHeads, OILegend, OIRow } from './contractRows';
import { type OIPattern, oiAnalysisAll } from './dataCalls';

function Pattern({ category }: { category: OIPattern }) {
  const { segment = 'Derivative' } = useParams<typeof SCREEN_ID.OI_ANALYSIS>();
  const list = useServerList({
    query: { segmentType: segment, category },
    load: ({ ask }, query) => ask(oiAnalysisAll, query),
    rows: ({ oiAnalysisData }) => oiAnalysisData,
  });
  return (
    <DataList
      list={list}
      bar={list.rows.length > 0 && <OILegend category={category} />}
      heads={<OIHeads />}
      renderRow={(record) => <OIRow record={record} />}
    />
  );
}

const tab = (label: string, category: OIPattern) => ({
  key: category,
  label,
  page: <Pattern category={category} />,
});

const TABS = [
  tab(CONSTANT_VALUES.LONG_BUILD, CONSTANT_VALUES.LONG_BUILD_CAP),
  tab(CONSTANT_VALUES.SHORT_BUILD, CONSTANT_VALUES.SHORT_BUILD_CAP),
  tab(CONSTANT_VALUES.LONG_UNWIND, CONSTANT_VALUES.LONG_UNWIND_CAP),
  tab(CONSTANT_VALUES.SHORT_UNWIND, CONSTANT_VALUES.SHORT_UNWIND_CAP),
];

function OIAnalysis() {
  return (
    <DataScreen title="OI Analysis" tabbed>
      <TopTabs tabs={TABS} />
    </DataScreen>
  );
}

export const OIAnalysisScreen = screen(OIAnalysis);
