import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SideChip, StatusChip } from '@/components/common/trading/OrderChips';
import { OrderLines } from '@/components/common/trading/OrderLines';
import { figures } from '@/utils/figures';
import type { OrderRecord } from './orderBookRecords';
import { tagsOf } from './orderRules';

interface OrderBookItemProps {
  order: OrderRecord;
  /** Without time, quantities and prices. */
  reduced?: boolean;
}

/** An order, in a list or at the top of its sheet. */
export function OrderBookItem({ order, reduced }: OrderBookItemProps) {
  const styles = useStyles(sheet);
  const chips = (
    <>
      <StatusChip status={order.dispStatus} />
      <SideChip side={order.orderAction} green="ORDERACTIONGREENTXT" />
    </>
  );
  const shown = {
    time: order.dispOrderTime,
    quantity: figures`${order.tradeQty}/${order.orderQty}`,
    price: order.price,
    ltp: order.ltp,
    change: (
      <Text style={Number.parseFloat(order.changePercent) > 0 ? styles.up : styles.down}>
        {figures`(${order.changePercent}%)`}
      </Text>
    ),
  };
  return (
    <OrderLines
      symObj={order.symObj}
      chips={chips}
      tags={tagsOf(order)}
      figures={reduced ? undefined : shown}
    />
  );
}

const sheet = themedStyles((c) => ({
  up: { color: c.ORDERACTIONGREENTXT },
  down: { color: c.ORDERACTIONREDTXT },
}));
