import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerData } from '@/components/common/load/useServerData';
import { ChartExpanded } from '@/components/common/trading/chart/ChartExpanded';
import { openOrderPad } from '@/services/openOrderPad';
import { about, getNseAndBase, listingOn } from '@/services/quotes/quoteCalls';
import type { SymbolRecord } from '@/utils/symbols';

/** The portfolio has no live prices, so the chart gets no ticks. */
export function PortfolioChart({ symbol, onClose }: { symbol: SymbolRecord; onClose: () => void }) {
  const source = useServerData({
    load: async ({ ask }) => {
      const details = await ask(getNseAndBase, about(symbol));
      return { chartIQURL: details.chartIQURL, chartReqObj: listingOn(details, symbol.exch).chartReqObj };
    },
    // The chart shows the failure itself, and would cover a message.
    onFailure: () => {},
  });
  return (
    <ChartExpanded
      source={source.data}
      onClose={onClose}
      onOrder={(orderAction) => openOrderPad({ mode: 'new', symbolObj: symbol, orderAction })}
    >
      <ListStates list={source} empty={<EmptyView text="No data available" />} />
    </ChartExpanded>
  );
}
