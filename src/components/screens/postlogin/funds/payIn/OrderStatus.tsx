import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Icon, Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import type { PaymentResult } from './payment';

interface OrderStatusProps {
  result: PaymentResult;
  onClose: () => void;
  onPostAgain: () => void;
}

/** How a payment ended, in place of the whole screen. */
export function OrderStatus({ result, onClose, onPostAgain }: OrderStatusProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { outcome, amount, posted, message } = result;
  const paid = outcome.status === 'true';
  const { mark, title, notes } = !posted
    ? {
        mark: <Picture name="Wait" size={80} />,
        title: 'Confirmation Pending',
        notes: [
          paid
            ? "Your payment has been made, but we could not confirm it yet. Please don't pay again."
            : 'The payment was not completed, but we could not confirm that yet.',
          message,
        ],
      }
    : paid
      ? {
          mark: <Icon name="Success" size={80} color={styles.good.color} />,
          title: 'Success',
          notes: [message],
        }
      : {
          mark: <Icon name="SearchClose" size={80} color={styles.bad.color} />,
          title: 'Transaction Failed',
          notes: [],
        };

  return (
    <View style={[styles.page, { paddingBottom: bottom + 16 }]}>
      <View role="alert" style={styles.story}>
        {mark}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {paid && <Text style={styles.amount}>₹ {amount}</Text>}
        {notes.filter(Boolean).map((note) => (
          <Text key={note} style={styles.note}>
            {note}
          </Text>
        ))}
        <Text selectable style={styles.id}>
          ID: {outcome.echoDetails.merchantTransNo}
        </Text>
      </View>
      {posted ? (
        <Button label={paid ? 'OK' : 'TRY AGAIN'} onPress={onClose} />
      ) : (
        <>
          <Button label="CONFIRM AGAIN" onPress={onPostAgain} />
          <Button outlined label="LATER" onPress={onClose} />
        </>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, width: '90%', alignSelf: 'center', gap: 12 },
  story: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14 },
  good: { color: c.GREEN_TXT },
  bad: { color: c.TEXT_ERROR },
  title: { ...TYPE.headline, color: c.HEADER_TEXT },
  amount: { ...TYPE.display, color: c.HEADER_TEXT },
  note: { textAlign: 'center', ...TYPE.body, color: c.SUB_TEXT },
  id: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
