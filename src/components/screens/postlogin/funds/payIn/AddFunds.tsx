import { useState } from 'react';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { FormError } from '@/components/common/input/FormError';
import { Form } from '@/components/common/keyboard/Form';
import { screen } from '@/components/common/screen/screen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { useBalance } from '@/components/common/trading/useBalance';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack, goTo } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { AmountBox } from '../AmountBox';
import { hasAmount, payInError } from '../amountRules';
import { formStyles } from '../formStyles';
import { openPayment, payment } from './payment';
import { useBanksAhead } from './useBanks';

function AddFunds() {
  const styles = useStyles(sheet);
  const form = useStyles(formStyles);
  const balance = useBalance();
  const [amount, setAmount] = useState('');
  const [error, setError] = useState('');
  useBanksAhead();

  const proceed = () => {
    dismissKeyboard();
    const complaint = payInError(amount);
    setError(complaint);
    if (complaint) return;
    if (openPayment(payment.getSnapshot())) goTo(SCREEN_ID.PAYMENT);
    else goTo(SCREEN_ID.PAYMENT_MODE, { addAmount: amount });
  };
  const ready = hasAmount(amount);
  return (
    <>
      <NavigationHeader title={CONSTANT_VALUES.ADD_FUNDS_TXT} onLeave={goBack} />
      <Form
        contentContainerStyle={form.form}
        footer={
          <Button
            label="PROCEED"
            disabled={!ready}
            tone="buy"
            style={[form.button, !ready && form.grey]}
            onPress={proceed}
          />
        }
      >
        <AmountBox label="Amount to Transfer" amount={amount} onChange={setAmount} />
        <FormError text={error} />
        <Text style={styles.margin}>
          Margin Available : <Text style={styles.balance}>₹ {balance}</Text>
        </Text>
      </Form>
    </>
  );
}

export const AddFundsScreen = screen(AddFunds);

const sheet = themedStyles((c) => ({
  margin: { textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
  balance: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
