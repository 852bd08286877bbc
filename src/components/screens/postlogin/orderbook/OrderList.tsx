import { type Dispatch, memo, type SetStateAction, useCallback } from 'react';
import { Touchable } from '@/components/common/base/Touchable';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerList } from '@/components/common/list/useServerList';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { useSheet } from '@/components/common/sheet/useSheet';
import { StatusList } from '@/components/common/tabs/StatusTabs';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { getAppInfo } from '@/utils/appConfig';
import { ORDERS } from './knownOrders';
import { OrderBookItem } from './OrderBookItem';
import { getOrderBook } from './orderBookCalls';
import type { OrderCounts, OrderRecord, OrderStatusText } from './orderBookRecords';
import { countsAfter, countsOf } from './orderRules';
import { OrderBookPopup } from './sheet/OrderBookPopup';

export interface OrderStatus {
  status: OrderStatusText;
  /** The configuration key of the text for an empty list. */
  emptyKey: string;
  counted?: keyof OrderCounts;
}

interface OrderListProps extends OrderStatus {
  setCounts: Dispatch<SetStateAction<OrderCounts>>;
}

export const OrderList = memo(function OrderList({ status, emptyKey, counted, setCounts }: OrderListProps) {
  const styles = useStyles(sheet);
  const { openPopUp, closePopUp } = useSheet();
  // All pages share the sheet, and a notification may open another page under it.
  useOnBlur(closePopUp);
  const list = useServerList({
    load: ({ ask }) => ask(getOrderBook, { status }),
    rows: ({ orders }) => orders,
    changedBy: 'orders',
    known: ORDERS,
    onReply: (reply) => setCounts(countsOf(reply)),
    onRefusal: (refusal) => setCounts((known) => countsAfter(refusal, known, counted)),
  });
  const renderItem = useCallback(
    ({ item: order }: { item: OrderRecord }) => (
      <Touchable
        style={styles.row}
        onPress={() => openPopUp(OrderBookPopup, { order }, { label: 'Order details' })}
      >
        <OrderBookItem order={order} />
      </Touchable>
    ),
    [openPopUp, styles],
  );
  return (
    <CurrentRows list={list}>
      <StatusList
        data={list.rows}
        keyExtractor={ORDERS.idOf}
        renderItem={renderItem}
        refreshing={list.refreshing}
        onRefresh={list.refresh}
        ListEmptyComponent={<ListStates list={list} empty={<EmptyView text={getAppInfo(emptyKey)} />} />}
      />
    </CurrentRows>
  );
});

const sheet = themedStyles((c) => ({
  row: { marginHorizontal: '4%', paddingVertical: 14, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
}));
