import { useEffect, useState, useSyncExternalStore } from 'react';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Form } from '@/components/common/keyboard/Form';
import { RetryLine } from '@/components/common/list/RetryLine';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack, goTo, useParams } from '@/services/navigation';
import { followWaitingNotification } from '@/services/notifications/notifications';
import { TYPE } from '@/utils/fonts';
import type { BankAccountRecord } from '@/utils/funds';
import { BankRow } from '../BankAccounts';
import { formStyles } from '../formStyles';
import type { PayInRequest } from '../fundsRecords';
import { BUTTON_AWAY, useBriefly } from '../waiting';
import { ModeRows } from './ModeRows';
import { MODE, payInRequest, SHORTEST_UPI_ID } from './payInRules';
import { payment, storedUpiID } from './payment';
import { useBanks } from './useBanks';

/** Opens the notification that was tapped during the payment, if any. */
function leave(): void {
  goBack();
  followWaitingNotification();
}

function PaymentMode() {
  const styles = useStyles(sheet);
  const form = useStyles(formStyles);
  const { onFailureResp } = useScreen();
  const amount = useParams<typeof SCREEN_ID.PAYMENT_MODE>().addAmount ?? 0;
  const { stage } = useSyncExternalStore(payment.subscribe, payment.getSnapshot);
  const paying = stage !== 'none' && stage !== 'ended';
  // Also while the checkout slides in: nothing may open over it, since the client can't go back before it ends.
  useLoaderWhile(paying);
  useBackKey(leave);

  const { banks, missing, reload } = useBanks();
  const [pickedBank, setPickedBank] = useState<BankAccountRecord>();
  const [tappedMode, setTappedMode] = useState<PayInRequest['type']>();
  const [upiID, setUpiID] = useState('');
  const [upiError, setUpiError] = useState<string>();
  const [buttonAway, sendButtonAway] = useBriefly(BUTTON_AWAY);
  const bank = pickedBank ?? banks[0];
  const mode = tappedMode ?? bank?.opted_mode ?? '';

  useEffect(() => {
    void storedUpiID().then((stored) => stored && setUpiID(stored));
  }, []);

  const pickBank = (picked: BankAccountRecord) => {
    setPickedBank(picked);
    setTappedMode(undefined);
  };
  const chooseNetBanking = () => {
    if (!bank?.ifsc || !bank.bankCode) return;
    setTappedMode(MODE.NET_BANKING);
    dismissKeyboard();
    setUpiError(undefined);
  };
  const pay = async () => {
    if (!bank) return;
    dismissKeyboard();
    if (mode === MODE.UPI && upiID.length < SHORTEST_UPI_ID)
      return setUpiError('Please enter a valid UPI ID');
    setUpiError(undefined);
    const request = payInRequest(bank, { type: mode, vpa: upiID, amount });
    const hindrance = await payment.pay(request, () => goTo(SCREEN_ID.PAYMENT));
    if (!hindrance) return;
    if ('upiError' in hindrance) return setUpiError(hindrance.upiError);
    onFailureResp(hindrance.failure);
    sendButtonAway();
  };
  const showBrokersAccount = () => {
    setTappedMode(undefined);
    goTo(SCREEN_ID.NEFT_TRANSFER);
  };

  const ready = !!bank && !paying && mode !== MODE.NEFT;
  return (
    <>
      <NavigationHeader title="Select Payment Mode" onLeave={leave} />
      <Form
        contentContainerStyle={form.form}
        footer={
          !buttonAway && (
            <Button
              label={`ADD ₹ ${amount}`}
              disabled={!ready}
              tone="buy"
              style={[form.button, !ready && form.grey]}
              onPress={pay}
            />
          )
        }
      >
        <BankRow
          label="Select Bank Account"
          text={bank?.dispBankDetails}
          banks={banks}
          chosen={bank}
          onPick={pickBank}
        />
        <Text style={styles.label}>Select Mode</Text>
        {missing && <RetryLine text="Your bank accounts could not be loaded." onRetry={reload} />}
        <ModeRows
          modes={bank?.modes ?? []}
          chosen={mode}
          upiID={upiID}
          upiError={upiError}
          onUpiID={(text) => {
            setUpiID(text);
            setUpiError(undefined);
          }}
          onUpi={() => setTappedMode(MODE.UPI)}
          onNetBanking={chooseNetBanking}
          onNeft={showBrokersAccount}
        />
      </Form>
    </>
  );
}

export const PaymentModeScreen = screen(PaymentMode);

const sheet = themedStyles((c) => ({
  label: { marginTop: 32, ...TYPE.small, color: c.SUB_TEXT },
}));
