import { useMemo } from 'react';
import { ActionPanel } from '@/components/common/trading/ActionPanel';
import { CallGroup } from '@/services/api/CallGroup';
import { NotSent } from '@/services/api/serverWrite';
import { within } from '@/utils/within';
import { cancellationOf } from '../cancellation';
import { ORDERS } from '../knownOrders';
import { getOrderBook } from '../orderBookCalls';
import type { OrderRecord } from '../orderBookRecords';
import { hasLegs, isExit, whyNotCancelled } from '../orderRules';

/** Milliseconds to wait for an order's newest state. Nobody may be locked in by a list that doesn't load. */
const PATIENCE = 3000;

/**
 * The exchange may be filling it at any moment. This is asked beside the list's load since CANCEL, because either of them
 * may be the only one that is answered in time.
 */
async function readByNow(order: OrderRecord): Promise<OrderRecord | undefined> {
  const id = ORDERS.idOf(order);
  const calls = new CallGroup();
  const read = () =>
    calls
      .ask(getOrderBook, { status: 'All Orders' })
      .then(({ orders }) => orders.find((each) => ORDERS.idOf(each) === id));
  const reading = read()
    // The list may have been read before it was filled.
    .catch(read)
    .catch(() => ORDERS.catchUp({ id }).then(() => undefined));
  const newest = await within(PATIENCE, reading);
  calls.cancel();
  return newest || undefined;
}

interface CancelQuestionProps {
  order: OrderRecord;
  onDone: () => void;
}

/** Once an order with legs is filled, its cancellation sells what it has bought: then the question is another one. */
export function CancelQuestion({ order, onDone }: CancelQuestionProps) {
  const exit = isExit(order);
  const cancellation = useMemo(() => cancellationOf(order), [order]);
  const on = useMemo(() => ORDERS.seen(order), [order]);

  const check = async () => {
    const newest = await readByNow(order);
    const reason = (newest && whyNotCancelled(newest)) ?? whyNotCancelled(ORDERS.newest(order));
    if (!reason && !ORDERS.hasLeft(order)) return;
    ORDERS.readAgain(on);
    throw new NotSent('changed', reason);
  };
  return (
    <ActionPanel
      {...cancellation}
      destructive
      // The question may change while it is open.
      decisive={exit}
      disabled={ORDERS.hasLeft(order)}
      on={on}
      check={hasLegs(order) && !exit ? check : undefined}
      question={`Are you sure want to ${exit ? 'close the position' : 'cancel the order'}?`}
      onDone={onDone}
    />
  );
}
