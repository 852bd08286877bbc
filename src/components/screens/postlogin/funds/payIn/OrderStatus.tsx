import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { ModalShield } from '@/components/common/base/tapGuard';
import { Icon, Picture } from '@/components/common/icons';
import { Footer } from '@/components/common/screen/Footer';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSpoken } from '@/components/common/screen/useSpoken';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { goBack, useLeaveTask } from '@/services/navigation';
import { followWaitingNotification } from '@/services/notifications/notifications';
import { TYPE } from '@/utils/fonts';
import { type PaymentResult, payment } from './payment';
import { PAYMENT_ENDS } from './paymentEnds';

/** The screens for adding funds. After a payment all of them close, because their form would pay again. */
const PAYING_IN = [SCREEN_ID.ADD_FUNDS, SCREEN_ID.PAYMENT_MODE, SCREEN_ID.PAYMENT];

/** A full-screen result of a payment. */
export function OrderStatus({ result }: { result: PaymentResult }) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { showAlertBox } = useScreen();
  const leaveTask = useLeaveTask(PAYING_IN);
  const { end, amount, transactionID, message } = result;
  const { title, caution, wayOut } = PAYMENT_ENDS[end];
  const notes = [caution, message].filter(Boolean);
  useSpoken([title, ...notes].join('\n'), 'alert');

  const leave = () => {
    if (end === 'failed') return goBack();
    leaveTask();
    followWaitingNotification();
  };
  useBackKey(leave);
  const askToGiveUp = () =>
    showAlertBox({
      title: 'Dismiss this payment?',
      text: `It will not be shown again. If the money has left your bank account and is not in your funds, contact us with the ID ${transactionID}.`,
      button: 'DISMISS',
      destructive: true,
      onPress: () => {
        payment.giveUp();
        leave();
      },
    });

  return (
    <View style={styles.page}>
      {/** The client may still be tapping on the gateway's page when this appears. */}
      <ModalShield />
      <View role="alert" style={styles.story}>
        {end === 'paid' ? (
          <Icon name="Success" size={80} color={styles.good.color} />
        ) : end === 'failed' ? (
          <Icon name="SearchClose" size={80} color={styles.bad.color} />
        ) : (
          <Picture name="Wait" size={80} />
        )}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {end !== 'failed' && <Text style={styles.amount}>₹ {amount}</Text>}
        {notes.map((note) => (
          <Text key={note} style={styles.note}>
            {note}
          </Text>
        ))}
        <Text selectable style={styles.id}>
          ID: {transactionID}
        </Text>
      </View>
      <Footer style={[styles.footer, { paddingBottom: bottom + 16 }]}>
        {end === 'unconfirmed' && <Button label="CONFIRM AGAIN" onPress={payment.postAgain} />}
        <Button outlined={!!caution} label={wayOut} onPress={leave} />
        {caution && (
          <Touchable style={styles.giveUp} onPress={askToGiveUp}>
            <Text style={styles.giveUpText}>Dismiss this payment</Text>
          </Touchable>
        )}
      </Footer>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, width: '90%', alignSelf: 'center' },
  footer: { gap: 12, paddingTop: 12 },
  story: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14 },
  good: { color: c.GREEN_TXT },
  bad: { color: c.TEXT_ERROR },
  title: { ...TYPE.headline, color: c.HEADER_TEXT },
  amount: { ...TYPE.display, color: c.HEADER_TEXT },
  note: { textAlign: 'center', ...TYPE.body, color: c.SUB_TEXT },
  giveUp: { alignSelf: 'center', justifyContent: 'center', height: 44 },
  giveUpText: { ...TYPE.small, textDecorationLine: 'underline', color: c.SUB_TEXT },
  id: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
