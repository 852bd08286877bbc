import { useState } from 'react';
import { screen } from '@/components/common/screen/screen';
import { useSortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import { isFiltered, NOTHING_CHOSEN } from '@/components/common/sortFilter/sortFilterChoice';
import { Discrepancies } from '@/components/common/trading/discrepancy/Discrepancies';
import { AuthoriseBanner, HoldingsTotals } from './HoldingsHead';
import { ListTools } from './ListTools';
import { PortfolioList } from './PortfolioList';
import { getHoldings, sortSent } from './portfolioCalls';
import type { Count } from './portfolioRecords';
import { HOLDING } from './rowKinds';
import { usePortfolioPage } from './usePortfolioPage';

function Holdings({ onCount }: { onCount: (count: Count) => void }) {
  const [sort, setSort] = useState(NOTHING_CHOSEN);
  // Kept after a failure, like the badge.
  const [discrepancyCount, setDiscrepancyCount] = useState<Count>();
  const page = usePortfolioPage({
    query: sort,
    goBack: setSort,
    load: ({ ask }, choice, isForceRefresh) =>
      ask(getHoldings, { filterObj: sortSent(choice), isForceRefresh }),
    onReply: ({ totalSummary }) => {
      onCount(totalSummary.recordsCount);
      setDiscrepancyCount(totalSummary.discrepancyCount);
    },
    changedBy: 'holdings',
    knownRows: HOLDING.known.in(({ positionsList }) => positionsList),
  });

  const openSheet = useSortFilterSheet({
    chosen: sort,
    onApply: (choice) => setSort(isFiltered(choice) ? choice : NOTHING_CHOSEN),
  });
  const sortKeys = page.filters?.holdingsFilter?.[0]?.sortBy;

  const { data } = page;
  return (
    <>
      <PortfolioList
        page={page}
        kind={HOLDING}
        rows={data?.positionsList}
        header={
          data?.positionsList.length ? (
            <>
              <HoldingsTotals summary={data.totalSummary} />
              {data.isAuthRequired === 'true' && <AuthoriseBanner />}
              <ListTools
                filtered={isFiltered(sort)}
                onSearch={() => page.setSearching(true)}
                onFilter={sortKeys && (() => openSheet({ sortKeys }, 'Sort'))}
              />
            </>
          ) : undefined
        }
      />
      <Discrepancies host="portfolio" count={page.searching ? 0 : discrepancyCount} />
    </>
  );
}

export const HoldingsPage = screen(Holdings);
