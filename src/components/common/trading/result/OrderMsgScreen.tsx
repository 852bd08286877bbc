import { CONSTANT_VALUES } from '@/constants/values';
import type { OrderResult } from '@/services/orders/orderRecords';
import { ResultButton, ResultPage, TimedButton } from './ResultPage';

/** "waiting" until the server answers. */
export type OrderOutcome = 'waiting' | OrderResult;

interface OrderMsgScreenProps {
  /** Undefined hides the screen. */
  outcome: OrderOutcome | undefined;
  navigateOrderStatus: () => void;
  navigateNewTrade: () => void;
}

export const unknownResult = (text: string): OrderResult => ({
  action: CONSTANT_VALUES.IN_QUEUE_TXT_CAPS,
  status: 'Status unknown',
  orderDetails: text,
});

const SUCCESS_STAYS = 2000;

/** Covers an order's form from its confirmation until the client leaves. */
export function OrderMsgScreen({ outcome, navigateOrderStatus, navigateNewTrade }: OrderMsgScreenProps) {
  if (outcome === undefined || outcome === 'waiting')
    return <ResultPage visible={outcome !== undefined} mark="Loader_Gif" waits />;

  const { action, status, orderDetails } = outcome;
  const done = action === CONSTANT_VALUES.OK_TXT;
  const mark = done ? 'Success_Gif' : action === CONSTANT_VALUES.IN_QUEUE_TXT_CAPS ? 'Wait' : 'Fail_Gif';
  return (
    <ResultPage visible mark={mark} title={status} message={orderDetails}>
      {done ? (
        <TimedButton label="CLOSE" duration={SUCCESS_STAYS} onPress={navigateNewTrade} />
      ) : (
        <>
          <ResultButton label="ORDER STATUS" onPress={navigateOrderStatus} />
          <ResultButton outlined label="CLOSE" onPress={navigateNewTrade} />
        </>
      )}
    </ResultPage>
  );
}
