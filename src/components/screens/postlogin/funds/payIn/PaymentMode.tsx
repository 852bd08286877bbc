import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Form } from '@/components/common/keyboard/Form';
import { useWhileFocused } from '@/components/common/screen/focus';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { useShutAtFirst } from '@/components/common/screen/useShutAtFirst';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { SCREEN_ID } from '@/constants/screens';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack, goTo, useParams } from '@/services/navigation';
import { rootStore } from '@/store/rootStore';
import { BankRow } from '../BankAccounts';
import { formStyles } from '../formStyles';
import type { BankAccountRecord } from '../fundsRecords';
import { BUTTON_AWAY, RetryLine, useBriefly } from '../waiting';
import { CheckoutWindow } from './CheckoutWindow';
import { ModeRows } from './ModeRows';
import { OrderStatus } from './OrderStatus';
import { MODE, payInRequest, SHORTEST_UPI_ID } from './payInRules';
import { type PaymentResult, payment, storedUpiID } from './payment';
import { useBanks } from './useBanks';

const toWhereItBegan = () => goTo(rootStore.getState().fundsStore.parentScreen);

function PaymentMode() {
  const styles = useStyles(sheet);
  const form = useStyles(formStyles);
  const { onFailureResp } = useScreen();
  const amount = useParams<typeof SCREEN_ID.PAYMENT_MODE>().addAmount ?? 0;
  const state = useSyncExternalStore(payment.subscribe, payment.getSnapshot);
  useLoaderWhile(state.stage === 'preparing' || state.stage === 'posting');
  useBackKey(() => state.stage === 'choosing' && goBack());
  // Only now, so that the form doesn't show again under the finger while the screen slides away.
  useEffect(() => payment.closeResult, []);

  const { banks, failed, reload } = useBanks();
  const [pickedBank, setPickedBank] = useState<BankAccountRecord>();
  const [tappedMode, setTappedMode] = useState<string>();
  const [upiID, setUpiID] = useState('');
  const [upiError, setUpiError] = useState<string>();
  const [buttonAway, sendButtonAway] = useBriefly(BUTTON_AWAY);
  const bank = pickedBank ?? banks[0];
  const mode = tappedMode ?? bank?.opted_mode ?? '';

  useWhileFocused(
    useCallback(() => {
      setTappedMode(undefined);
      void storedUpiID().then((stored) => stored && setUpiID(stored));
    }, []),
  );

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
    const hindrance = await payment.pay(payInRequest(bank, { type: mode, vpa: upiID, amount }));
    if (!hindrance) return;
    if ('upiError' in hindrance) return setUpiError(hindrance.upiError);
    onFailureResp(hindrance.failure);
    sendButtonAway();
  };
  /** A payment leads back to where it began; one that failed can be tried again from here. */
  const closeResult = ({ outcome }: PaymentResult) =>
    outcome?.status === 'false' ? payment.closeResult() : toWhereItBegan();

  if (state.stage === 'checkout') return <CheckoutWindow page={state.page} />;
  if (state.stage === 'posting') return <Text style={styles.posting}>Confirming your transaction…</Text>;
  if (state.stage === 'result')
    return (
      <OrderStatus
        result={state.result}
        onClose={() => closeResult(state.result)}
        onPostAgain={payment.postAgain}
        onGiveUp={() => {
          toWhereItBegan();
          payment.giveUp();
        }}
      />
    );

  const ready = !!bank && state.stage === 'choosing' && mode !== MODE.NEFT;
  return (
    <>
      <NavigationHeader title="Select Payment Mode" onLeave={goBack} />
      <Form
        contentContainerStyle={form.form}
        foot={!buttonAway && <AddButton label={`ADD ₹ ${amount}`} ready={ready} onPress={pay} />}
      >
        <BankRow
          label="Select Bank Account"
          text={bank?.dispBankDetails}
          banks={banks}
          chosen={bank}
          onPick={pickBank}
        />
        <Text style={styles.label}>Select Mode</Text>
        {failed && <RetryLine what="Your bank accounts" onRetry={reload} />}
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
          onNeft={() => goTo(SCREEN_ID.NEFT_TRANSFER)}
        />
      </Form>
    </>
  );
}

/** It comes up where PROCEED or TRY AGAIN was. */
function AddButton({ label, ready, onPress }: { label: string; ready: boolean; onPress: () => void }) {
  const form = useStyles(formStyles);
  const shut = useShutAtFirst();
  return (
    <Button
      label={label}
      disabled={!ready}
      shut={shut}
      tone="buy"
      style={[form.button, !ready && form.grey]}
      onPress={onPress}
    />
  );
}

export const PaymentModeScreen = screen(PaymentMode);

const sheet = themedStyles((c) => ({
  label: { marginTop: 32, ...TYPE.small, color: c.SUB_TEXT },
  posting: {
    position: 'absolute',
    top: '56%',
    width: '100%',
    textAlign: 'center',
    ...TYPE.body,
    color: c.SUB_TEXT,
  },
}));
