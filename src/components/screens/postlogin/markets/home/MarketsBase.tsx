import { AlertBell } from '@/components/common/header/AlertBell';
import { TabHeader } from '@/components/common/header/TabHeader';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import type { SegmentType } from '@/utils/marketFilters';
import { SEGMENTS } from '../segments';
import { MarketPage } from './MarketPage';

const TABS = (Object.keys(SEGMENTS) as SegmentType[]).map((segment) => ({
  key: segment,
  label: SEGMENTS[segment].label,
  page: <MarketPage segment={segment} />,
}));

function Markets() {
  useBackKey(() => goTo(SCREEN_ID.WATCHLIST));
  return (
    <>
      <TabHeader title="Markets">
        <AlertBell screenName={SCREEN_ID.MARKET} />
      </TabHeader>
      <TopTabs tabs={TABS} />
    </>
  );
}

export const MarketsBase = screen(Markets);
