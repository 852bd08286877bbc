import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, Picture } from '@/components/common/icons';
import { Foot } from '@/components/common/screen/Foot';
import { useScreen } from '@/components/common/screen/useScreen';
import { useShutAtFirst } from '@/components/common/screen/useShutAtFirst';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import type { PaymentResult } from './payment';

interface OrderStatusProps {
  result: PaymentResult;
  onClose: () => void;
  onPostAgain: () => void;
  onGiveUp: () => void;
}

/** What is known of a payment whose outcome the server has not taken. */
const DOUBTS = {
  true: "Your payment has been made, but we could not confirm it yet. Please don't pay again.",
  false: 'The payment was not completed, but we could not confirm that yet.',
  unknown: "This payment was interrupted. If the money has left your bank account, please don't pay again.",
};

/** How a payment ended, in place of the whole screen. */
export function OrderStatus({ result, onClose, onPostAgain, onGiveUp }: OrderStatusProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { showAlertBox } = useScreen();
  const shut = useShutAtFirst();
  const { outcome, amount, transactionID, posted, message } = result;
  const failed = outcome?.status === 'false';
  const { mark, title, notes } = !posted
    ? {
        mark: <Picture name="Wait" size={80} />,
        title: 'Confirmation Pending',
        notes: [DOUBTS[outcome?.status ?? 'unknown'], message],
      }
    : failed
      ? {
          mark: <Icon name="SearchClose" size={80} color={styles.bad.color} />,
          title: 'Transaction Failed',
          notes: [],
        }
      : {
          mark: <Icon name="Success" size={80} color={styles.good.color} />,
          title: 'Success',
          notes: [message],
        };
  const askToGiveUp = () =>
    showAlertBox({
      title: 'Dismiss this payment?',
      text: `It will not be shown again. If the money has left your bank account and is not in your funds, contact us with the ID ${transactionID}.`,
      button: 'DISMISS',
      destructive: true,
      onPress: onGiveUp,
    });

  return (
    <View style={styles.page}>
      <View role="alert" style={styles.story}>
        {mark}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {!failed && <Text style={styles.amount}>₹ {amount}</Text>}
        {notes.filter(Boolean).map((note) => (
          <Text key={note} style={styles.note}>
            {note}
          </Text>
        ))}
        <Text selectable style={styles.id}>
          ID: {transactionID}
        </Text>
      </View>
      <Foot style={[styles.foot, { paddingBottom: bottom + 16 }]}>
        {posted ? (
          <Button label={failed ? 'TRY AGAIN' : 'OK'} shut={shut} onPress={onClose} />
        ) : (
          <>
            {outcome && <Button label="CONFIRM AGAIN" onPress={onPostAgain} />}
            <Button outlined label="LATER" shut={shut} onPress={onClose} />
            {!failed && (
              <Touchable disabled={shut} style={styles.giveUp} onPress={askToGiveUp}>
                <Text style={styles.giveUpText}>Dismiss this payment</Text>
              </Touchable>
            )}
          </>
        )}
      </Foot>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, width: '90%', alignSelf: 'center' },
  foot: { gap: 12, paddingTop: 12 },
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
