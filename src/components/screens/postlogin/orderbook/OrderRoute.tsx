import { useEffect, useState } from 'react';
import { StatusTabs } from '@/components/common/tabs/StatusTabs';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { SCREEN_ID } from '@/constants/screens';
import { useParams, useSetParams } from '@/services/navigation';
import { useAppSelector } from '@/store/rootStore';
import { OrderList, type OrderStatus } from './OrderList';
import type { OrderCounts, OrderStatusText } from './orderBookRecords';

const { EMPTYORDERS_ALL, EMPTYORDERS_PENDING, EMPTYORDERS_EXECUTED, EMPTYORDERS_CANCELLED, EMPTYORDERS_GTC } =
  CONFIG_MESSAGES_KEY;

const STATUSES: readonly (OrderStatus & { label: string })[] = [
  { status: 'All Orders', label: 'All', emptyKey: EMPTYORDERS_ALL },
  { status: 'Pending', label: 'Pending', emptyKey: EMPTYORDERS_PENDING, counted: 'pendingCount' },
  { status: 'Executed', label: 'Executed', emptyKey: EMPTYORDERS_EXECUTED, counted: 'executedCount' },
  { status: 'Cancelled', label: 'Cancelled', emptyKey: EMPTYORDERS_CANCELLED, counted: 'cancelledCount' },
  { status: 'GTC', label: 'GTC', emptyKey: EMPTYORDERS_GTC, counted: 'gtcCount' },
];

/** The day's orders by status. Each list's reply has the counts of all. */
export function OrderRoute() {
  const showGtcTab = useAppSelector((state) => state.loginStore.showGtcTab);
  const [counts, setCounts] = useState<OrderCounts>({});
  const [chosen, setChosen] = useState<OrderStatusText>('All Orders');

  const { resetOrderBook } = useParams<typeof SCREEN_ID.ORDERS_BASE>();
  const setParams = useSetParams<typeof SCREEN_ID.ORDERS_BASE>();
  // During the render, so that the old list doesn't get focus and load first.
  if (resetOrderBook && chosen !== 'All Orders') setChosen('All Orders');
  useEffect(() => {
    if (resetOrderBook) setParams({ resetOrderBook: false });
  }, [resetOrderBook, setParams]);

  const tabs = STATUSES.filter(({ status }) => showGtcTab || status !== 'GTC').map(({ label, ...list }) => ({
    key: list.status,
    label,
    count: list.counted && counts[list.counted],
    page: <OrderList {...list} setCounts={setCounts} />,
  }));
  return <StatusTabs tabs={tabs} chosen={chosen} onChoose={setChosen} />;
}
