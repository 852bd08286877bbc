import type { ReactElement } from 'react';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { openQuote } from '@/services/openQuote';
import { eventNames } from '@/utils/symbols';
import { DataList } from '../DataList';
import { PricedRow } from '../PricedRow';
import type { MoverRow } from './moverRecords';
import type { LoadedMovers } from './useMoverList';

interface MoverListProps {
  list: LoadedMovers;
  header: ReactElement | undefined;
  /** Shown under each symbol. */
  detail: 'compName' | 'symDetails1';
  keepsPlace?: boolean;
}

export function MoverList({ list, detail, ...others }: MoverListProps) {
  const open = ({ symObj }: MoverRow) => {
    openQuote(symObj, list.reply?.exchange);
    logAnalyticsEvent(ANALYTICS_IDS.MARKET_MOVERS_QUOTE, eventNames(symObj));
  };
  return (
    <DataList
      list={list}
      renderRow={(row) => <PricedRow row={row} detail={row.symObj[detail]} onPress={() => open(row)} />}
      empty={<EmptyView text="No data available" />}
      {...others}
    />
  );
}
