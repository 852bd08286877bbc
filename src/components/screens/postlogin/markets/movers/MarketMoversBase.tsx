import { DataScreen } from '@/components/common/header/DataScreen';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import type { SCREEN_ID } from '@/constants/screens';
import { useParams } from '@/services/navigation';
import { SEGMENTS } from '../segments';
import { ContractMovers, EquityMovers } from './MoverTabs';
import { moversOf } from './moverCalls';

function MarketMovers() {
  const { segment = 'Equity' } = useParams<typeof SCREEN_ID.MARKET_MOVERS>();
  const tabs = moversOf(segment).map((mover) => ({
    key: mover.name,
    label: mover.title,
    page:
      segment === 'Equity' ? (
        <EquityMovers mover={mover} />
      ) : (
        <ContractMovers mover={mover} segment={segment} />
      ),
  }));
  return (
    <DataScreen title={`Market Movers - ${SEGMENTS[segment].label}`} tabbed>
      <TopTabs key={segment} tabs={tabs} />
    </DataScreen>
  );
}

export const MarketMoversBase = screen(MarketMovers);
