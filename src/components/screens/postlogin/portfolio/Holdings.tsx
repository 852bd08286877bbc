import { useEffect, useRef, useState } from 'react';
import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import { isFiltered } from '@/components/common/sortFilter/sortFilterChoice';
import { Discrepancies } from '@/components/common/trading/discrepancy/Discrepancies';
import { AuthoriseBanner, HoldingsTotals } from './HoldingsHead';
import { ListTools } from './ListTools';
import { PortfolioList } from './PortfolioList';
import { getHoldings, type HoldingsSort, UNSORTED } from './portfolioCalls';
import type { Count } from './portfolioRecords';
import { HOLDING } from './rowKinds';
import { usePortfolioPage } from './usePortfolioPage';

function Holdings({ onCount }: { onCount: (count: Count) => void }) {
  const { openPopUp } = useSheet();
  const [sort, setSort] = useState(UNSORTED);
  // Kept after a failure, like the badge.
  const [discrepancyCount, setDiscrepancyCount] = useState<Count>();
  const page = usePortfolioPage({
    query: sort,
    goBack: setSort,
    load: ({ ask }, filterObj, isForceRefresh) => ask(getHoldings, { filterObj, isForceRefresh }),
    onReply: ({ totalSummary }) => {
      onCount(totalSummary.recordsCount);
      setDiscrepancyCount(totalSummary.discrepancyCount);
    },
    changedBy: 'holdings',
    knownRows: HOLDING.known.in(({ positionsList }) => positionsList),
  });

  const sortBy = ({ optedSortBy, optedSortOrder }: HoldingsSort) =>
    setSort(isFiltered({ optedSortOrder }) ? { optedSortBy, optedSortOrder } : UNSORTED);
  const sheet = useRef<{ update(props: { chosen: HoldingsSort }): void }>(undefined);
  const openSort = () => {
    const sortKeys = page.filters?.holdingsFilter?.[0]?.sortBy;
    if (sortKeys)
      sheet.current = openPopUp(
        SortFilterSheet,
        { sortKeys, chosen: sort, onApply: sortBy },
        { label: 'Sort' },
      );
  };
  // It stays open, also when the order that was chosen there can't be loaded.
  useEffect(() => sheet.current?.update({ chosen: sort }), [sort]);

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
                filtered={sort !== UNSORTED}
                onSearch={() => page.setSearching(true)}
                onFilter={openSort}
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
