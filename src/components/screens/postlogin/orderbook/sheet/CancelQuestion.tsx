import { useMemo } from 'react';
import { ActionPanel } from '@/components/common/trading/ActionPanel';
import { NotSent } from '@/services/api/serverWrite';
import { within } from '@/utils/within';
import { cancellationOf } from '../cancellation';
import { ORDERS } from '../knownOrders';
import type { OrderRecord } from '../orderBookRecords';
import { hasLegs, isExit } from '../orderRules';

/** Milliseconds to wait for an order's newest state. Nobody may be locked in by a list that doesn't load. */
const PATIENCE = 3000;

interface CancelQuestionProps {
  order: OrderRecord;
  /** Resolves when the order has been read since CANCEL. */
  reading: Promise<boolean>;
  onDone: () => void;
}

/** Once an order with legs is filled, its cancellation sells what it has bought: then the question is another one. */
export function CancelQuestion({ order, reading, onDone }: CancelQuestionProps) {
  const exit = isExit(order);
  const cancellation = useMemo(() => cancellationOf(order), [order]);
  const on = useMemo(() => ORDERS.seen(order), [order]);

  const isFilled = () => ORDERS.hasLeft(order) || isExit(ORDERS.newest(order));
  const check = async () => {
    // The exchange may have filled it since CANCEL. On a slow line only the answer to that may come in time.
    await within(
      PATIENCE,
      reading.then(() => isFilled() || ORDERS.readAgain(on)),
    );
    if (isFilled()) throw new NotSent('changed');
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
