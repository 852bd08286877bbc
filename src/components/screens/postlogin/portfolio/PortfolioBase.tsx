import { useState } from 'react';
import { AlertBell } from '@/components/common/header/AlertBell';
import { TabHeader } from '@/components/common/header/TabHeader';
import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { goTo } from '@/services/navigation';
import { HoldingsPage } from './Holdings';
import { PositionsPage } from './Positions';
import { ALL_POSITIONS, getPositions } from './portfolioCalls';
import type { Count } from './portfolioRecords';

function PortfolioBase() {
  const [holdingsCount, setHoldingsCount] = useState<Count>();
  const [positionsCount, setPositionsCount] = useState<Count>();
  useBackKey(() => goTo(SCREEN_ID.WATCHLIST));
  // Only for the badge, which is shown before its page is opened.
  useServerData({
    load: ({ ask }) => ask(getPositions, ALL_POSITIONS),
    changedBy: 'orders',
    onData: ({ totalCount }) => setPositionsCount(totalCount),
    onFailure: () => {},
  });

  return (
    <>
      <TabHeader title="Portfolio">
        <AlertBell />
      </TabHeader>
      <TopTabs
        fixed
        tabs={[
          {
            key: SCREEN_ID.EQIUTY_HOLDINGS,
            label: CONSTANT_VALUES.HOLDINGS_TXT,
            count: holdingsCount,
            page: <HoldingsPage onCount={setHoldingsCount} />,
          },
          {
            key: SCREEN_ID.POSITIONS,
            label: CONSTANT_VALUES.POSITIONS_TXT,
            count: positionsCount,
            page: <PositionsPage onCount={setPositionsCount} />,
          },
        ]}
      />
    </>
  );
}

export const PortfolioScreen = screen(PortfolioBase);
