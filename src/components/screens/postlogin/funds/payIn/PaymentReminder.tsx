import { useEffect, useSyncExternalStore } from 'react';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { onFocusedScreen } from '@/components/common/screen/focusedScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { useAppSelector } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';
import type { OpenPayment } from './keptPayment';
import { openPayment, payment } from './payment';

const reminder = ({ amount, transactionID }: OpenPayment) =>
  `Your payment of ₹\u00a0${amount} (ID:\u00a0${transactionID}) is not confirmed yet.`;

const showPayment = () => goTo(SCREEN_ID.PAYMENT);

/** After a login, reminds the client of a payment that their last session left open. */
export function PaymentWatcher(): null {
  const loggedIn = useAppSelector(({ stackStore }) => stackStore.loggedIn);
  useEffect(() => {
    if (!loggedIn) return;
    void payment.recall().then((open) => {
      if (!open) return;
      onFocusedScreen(({ showAlertBox }) =>
        showAlertBox({ text: reminder(open), button: 'VIEW', cancel: 'LATER', onPress: showPayment }),
      );
    });
  }, [loggedIn]);
  return null;
}

/** Shown next to a balance that may lack a payment. */
export function PaymentReminder() {
  const styles = useStyles(sheet);
  const open = openPayment(useSyncExternalStore(payment.subscribe, payment.getSnapshot));
  if (!open) return null;
  return (
    <Touchable style={styles.box} onPress={showPayment}>
      <Text style={styles.text}>{reminder(open)}</Text>
      <Text style={styles.link}>View</Text>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.ORANGE_BORDER,
  },
  text: { flex: 1, ...TYPE.small, color: c.HEADER_TEXT },
  link: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
