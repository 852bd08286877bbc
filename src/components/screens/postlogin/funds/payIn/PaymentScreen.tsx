import { useSyncExternalStore } from 'react';
import { Text } from '@/components/common/base/Text';
import { screen } from '@/components/common/screen/screen';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { CheckoutView } from './CheckoutView';
import { OrderStatus } from './OrderStatus';
import { payment } from './payment';

/** The checkout and the result of a payment, also of one that is still unconfirmed. */
function Payment() {
  const styles = useStyles(sheet);
  const state = useSyncExternalStore(payment.subscribe, payment.getSnapshot);
  useLoaderWhile(state.stage === 'posting');
  if (state.stage === 'checkout') return <CheckoutView page={state.page} />;
  if (state.stage === 'posting') return <Text style={styles.posting}>Confirming your transaction…</Text>;
  return state.stage === 'ended' ? <OrderStatus result={state} /> : null;
}

export const PaymentScreen = screen(Payment);

const sheet = themedStyles((c) => ({
  posting: {
    position: 'absolute',
    top: '56%',
    width: '100%',
    textAlign: 'center',
    ...TYPE.body,
    color: c.SUB_TEXT,
  },
}));
