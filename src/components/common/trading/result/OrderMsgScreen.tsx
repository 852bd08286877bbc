import { StyleSheet } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import type { OrderResult } from '@/services/orders/orderRecords';
import { ResultPage, TimedButton } from './ResultPage';

/** "waiting" until the server answers. */
export type OrderOutcome = 'waiting' | OrderResult;

interface OrderMsgScreenProps {
  /** Undefined hides the screen. */
  outcome: OrderOutcome | undefined;
  navigateOrderStatus: () => void;
  navigateNewTrade: () => void;
}

/** Also for a reply that doesn't say whether it worked. */
export const unknownResult = (text: string = ALERT_MESSAGES.OUTCOME_UNKNOWN): OrderResult => ({
  action: CONSTANT_VALUES.IN_QUEUE_TXT_CAPS,
  status: 'Status unknown',
  orderDetails: text,
});

const SUCCESS_STAYS = 2000;

/** Covers an order's form from its confirmation until the client leaves. */
export function OrderMsgScreen({ outcome, navigateOrderStatus, navigateNewTrade }: OrderMsgScreenProps) {
  if (outcome === undefined || outcome === 'waiting')
    return <ResultPage visible={outcome !== undefined} mark="Loader_Gif" />;

  const { action, status, orderDetails } = outcome.action ? outcome : unknownResult();
  const done = action === CONSTANT_VALUES.OK_TXT;
  const mark = done ? 'Success_Gif' : action === CONSTANT_VALUES.IN_QUEUE_TXT_CAPS ? 'Wait' : 'Fail_Gif';
  return (
    <ResultPage visible mark={mark} title={status} message={orderDetails}>
      {done ? (
        <TimedButton label="CLOSE" duration={SUCCESS_STAYS} onPress={navigateNewTrade} />
      ) : (
        <>
          <Button label="ORDER STATUS" style={styles.button} onPress={navigateOrderStatus} />
          <Button outlined label="CLOSE" style={styles.button} onPress={navigateNewTrade} />
        </>
      )}
    </ResultPage>
  );
}

const styles = StyleSheet.create({ button: { flex: 1, paddingHorizontal: 8 } });
