import { useState } from 'react';
import { DropDown } from '@/components/common/input/DropDown';
import { useServerData } from '@/components/common/load/useServerData';
import { orNone } from '@/services/api/orNone';
import { about } from '@/services/quotes/quoteCalls';
import type { SymbolRecord } from '@/utils/symbols';
import type { Basis } from '../../quoteRecords';
import { useChoiceData } from '../../useChoiceData';
import { getEventFilter, getResultRequest } from '../fundamentalsCalls';
import { hasNoRows, type Period, periodsOf } from './comparePeriods';
import { Statement, StatementPage } from './Statement';

/** On each visit and after each switch, the filters are loaded again and the first one is chosen. */
export function Results({ symbol }: { symbol: SymbolRecord }) {
  const [basis, setBasis] = useState<Basis>('Standalone');
  const filters = useServerData({
    query: basis,
    clearOn: () => true,
    load: async ({ ask }) => (await orNone(ask(getEventFilter, { type: 'Results' })))?.filterList ?? [],
  });
  return (
    <StatementPage basis={basis} onChoose={setBasis}>
      {filters.data && filters.pending !== 'focus' ? (
        <FilteredResults symbol={symbol} type={basis} filters={filters.data} />
      ) : (
        <Statement
          loaded={filters.data ? { ...filters, state: 'loading' } : filters}
          periods={undefined}
          heading=""
        />
      )}
    </StatementPage>
  );
}

interface FilteredResultsProps {
  symbol: SymbolRecord;
  type: Basis;
  filters: string[];
}

function FilteredResults({ symbol, type, filters }: FilteredResultsProps) {
  const results = useChoiceData<string | undefined, Period[]>({
    first: filters[0],
    reloadOn: [],
    load: async ({ ask }, period) => {
      const { result } = await ask(getResultRequest, { type, period, ...about(symbol) });
      return periodsOf(result, (each) => each.resultData);
    },
    isEmpty: hasNoRows,
  });
  const filter = filters.length > 0 && (
    <DropDown compact values={filters} opted={results.choice} selectedValue={results.choose} />
  );
  return <Statement loaded={results} periods={results.data} heading={filter} />;
}
