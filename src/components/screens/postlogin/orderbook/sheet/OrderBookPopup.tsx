import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { GoneNote } from '@/components/common/list/GoneNote';
import { useRow } from '@/components/common/load/useRow';
import { ScrollBox } from '@/components/common/sheet/ScrollBox';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ConvertForm } from '@/components/common/trading/convert/ConvertForm';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { isOpenTo } from '@/services/api/KnownRows';
import { TYPE } from '@/utils/fonts';
import { ORDERS } from '../knownOrders';
import { OrderBookItem } from '../OrderBookItem';
import { buyMore, modify, repeatOrder } from '../orderActions';
import type { OrderRecord } from '../orderBookRecords';
import { actionsOf, conversionOf, legDetailsOf, type SheetAction } from '../orderRules';
import { ActionButtons } from './ActionButtons';
import { CancelQuestion } from './CancelQuestion';
import { Legs } from './Legs';
import { TradeSummary } from './TradeSummary';
import { ViewSwitch } from './ViewSwitch';

const ACTIONS = { modify, more: buyMore, repeat: repeatOrder };

/** A sheet with the details of an order and its actions. */
export function OrderBookPopup({ order: opened }: { order: OrderRecord }) {
  const styles = useStyles(sheet);
  const { openPopUp, closePopUp } = useSheet();
  const [showsTrades, setShowsTrades] = useState(false);
  const [asksToCancel, setAsksToCancel] = useState(false);
  const [cancelled, setCancelled] = useState<OrderRecord>();
  const { row, state } = useRow(ORDERS, opened);
  const order = cancelled ?? row;
  const open = actionsOf(row)
    .flat()
    .filter((action) => isOpenTo(action === 'modify' || action === 'convert' ? 'figures' : 'nothing', state));

  const legs = legDetailsOf(order);
  const act = (action: SheetAction) => {
    if (action === 'cancel') {
      // What is asked depends on whether it has been filled by now.
      ORDERS.readAgain(ORDERS.seen(order));
      setAsksToCancel(true);
    } else if (action !== 'convert') {
      closePopUp();
      ACTIONS[action](order);
    } else if (legs)
      openPopUp(
        ConvertForm,
        { ...conversionOf(order, legs), on: ORDERS.seen(order) },
        { label: 'Convert product type' },
      );
  };
  const trades = legs ? [] : (order.tradeSummary ?? []);
  const tradeSwitch = trades.length > 0 && (
    <ViewSwitch
      label={showsTrades ? 'Detail View' : 'Show Trade Summary'}
      onPress={() => setShowsTrades(!showsTrades)}
    />
  );

  if (asksToCancel) {
    return (
      <>
        <View style={styles.column}>
          <OrderBookItem reduced order={order} />
          {showsTrades && <TradeSummary trades={trades} />}
          {tradeSwitch}
          <GoneNote isGone={ORDERS.hasLeft(row) && !cancelled} />
        </View>
        {opened.isRepeatOrder === 'true' && (
          <ActionButtons order={order} rows={[['repeat']]} open={open} onPress={act} />
        )}
        <CancelQuestion
          order={order}
          // Its new status isn't known until the list has loaded.
          onDone={() => setCancelled({ ...order, dispStatus: '' })}
        />
      </>
    );
  }
  return (
    <View style={styles.column}>
      <OrderBookItem order={order} />
      <View style={styles.line} />
      {legs && <Legs details={legs} />}
      {!legs && (showsTrades ? <TradeSummary trades={trades} /> : <Details order={order} />)}
      {tradeSwitch}
      {!showsTrades && order.status === 'Cancelled' && Boolean(order.reason) && (
        <ScrollBox style={styles.band}>
          <Text style={styles.reason}>{order.reason}</Text>
        </ScrollBox>
      )}
      <GoneNote isGone={state === 'gone'} />
      <SheetFooter>
        <ActionButtons order={order} rows={actionsOf(opened)} open={open} onPress={act} />
      </SheetFooter>
    </View>
  );
}

function Details({ order }: { order: OrderRecord }) {
  const styles = useStyles(sheet);
  return (
    <View>
      <ValueGrid
        cells={[
          { label: 'Avg Price', value: order.avgPrice },
          { label: 'Traded Value', value: order.tradedValue },
          { label: 'Order Value', value: order.orderValue },
          { label: 'Trigger Price', value: order.trigPrice },
          { label: 'Order ID', value: order.orderID },
          { label: 'Order Time', value: order.dispOrderTime },
          { label: 'Disclosed Qty', value: order.discQty },
          { label: 'Exch.Order No', value: order.exchOrdNo },
          { label: 'Exch.Order Time', value: order.exchOrderTime },
        ]}
      />
      <Text style={styles.date}>{order.exchOrderDate}</Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center', gap: 16, paddingBottom: 4 },
  line: { height: 1, backgroundColor: c.SEPERATOR_LINE },
  date: { ...TYPE.caption, textAlign: 'right', color: c.HEADER_TEXT },
  band: { maxHeight: 100, borderRadius: 8, backgroundColor: c.ORDER_POPUP_REASON },
  reason: { ...TYPE.small, padding: 12, textAlign: 'center', color: c.INVERT },
}));
