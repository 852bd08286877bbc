import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { FormError } from '@/components/common/input/FormError';
import { Form } from '@/components/common/keyboard/Form';
import { RetryLine } from '@/components/common/list/RetryLine';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TIMEOUT_VALUES } from '@/constants/codes';
import { CONSTANT_VALUES } from '@/constants/values';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { heightPer } from '@/utils/sizes';
import { AmountBox, PendingAmountBox } from '../AmountBox';
import { hasAmount, withdrawalError } from '../amountRules';
import { BankRow, maskedAccount } from '../BankAccounts';
import { formStyles } from '../formStyles';
import { BUTTON_AWAY, useBriefly } from '../waiting';
import { RESULTS, ResultBar } from './ResultBar';
import { cancelWithdrawal, useWithdrawal, withdraw } from './useWithdrawal';

function WithdrawFunds() {
  const styles = useStyles(sheet);
  const form = useStyles(formStyles);
  const { showCustomToast } = useScreen();
  const [{ amount, checked }, setEntry] = useState({ amount: '', checked: false });
  const enter = (text: string) => setEntry({ amount: text, checked: false });
  const [buttonAway, sendButtonAway] = useBriefly(BUTTON_AWAY);
  const [resultShown, markResultShown] = useBriefly(TIMEOUT_VALUES.CUSTOM_TOAST_TIME);
  const withdrawal = useWithdrawal(sendButtonAway);
  const { chain, details, banks, bank, pickBank, paidTo, segmentType } = withdrawal;
  const placing = useWrite(withdraw);
  const cancelling = useWrite(cancelWithdrawal);
  const request = details?.withdrawReqDtls;
  const isPending = details?.pendingWReq === 'true';
  const complaint = withdrawalError(amount, details?.withdrawableAmt.amt);

  const showResult = (kind: keyof typeof RESULTS) => {
    enter('');
    pickBank(banks[0]);
    showCustomToast(RESULTS[kind].line, <ResultBar kind={kind} />);
    markResultShown();
  };
  const proceed = () => {
    dismissKeyboard();
    setEntry({ amount, checked: true });
    if (complaint || !details || segmentType === undefined || !bank?.bankAccount || !bank.bankName) return;
    placing.send(
      {
        segmentType,
        amt: Number(amount).toFixed(2),
        referenceNo: details.referenceNo,
        bankAccountNo: bank.bankAccount,
        bankName: bank.bankName,
      },
      {
        shows: ['done'],
        onDone: () => {
          withdrawal.setPaidTo(bank);
          showResult('placed');
        },
        onFailure: ({ kind }) => {
          sendButtonAway();
          // It may have been placed, so a single tap must not send it again. The account stays for another try.
          if (kind === 'unknown') enter('');
          // Another phone may have made a request, so that these figures are old.
          if (kind === 'refused') chain.update();
        },
      },
    );
  };
  const cancel = () => {
    if (!details || !request) return;
    cancelling.send(
      { transId: request.transId, refNo: details.referenceNo },
      {
        shows: ['done'],
        onDone: () => showResult('cancelled'),
        onFailure: ({ kind }) => {
          sendButtonAway();
          // The server refuses this if the request's state has changed, so that is loaded again.
          if (kind === 'refused') chain.update();
        },
      },
    );
  };

  const shut = chain.pending !== undefined || placing.busy;
  // A request can be cancelled even if the latest figures don't load, unless the client may have just done so.
  const isSpent = chain.state === 'data' && chain.outdated;
  const ready = !shut && (isPending ? !isSpent : segmentType !== undefined && hasAmount(amount) && !!bank);
  const button = (
    <Button
      label={isPending ? 'CANCEL REQUEST' : 'PROCEED'}
      // Whoever is still tapping PROCEED must not cancel the request that it has made.
      decisive={isPending}
      disabled={!ready}
      style={[form.button, !ready && form.grey]}
      onPress={isPending ? cancel : proceed}
    />
  );
  return (
    <>
      <NavigationHeader title={CONSTANT_VALUES.TRANSFER_FUNDS_TXT} onLeave={goBack} />
      {chain.state !== 'loading' && (
        <Form contentContainerStyle={form.form} footer={!buttonAway && button}>
          {withdrawal.failed && (
            <RetryLine text="The latest figures could not be loaded." onRetry={chain.reload} />
          )}
          <View style={styles.figures}>
            <Figure label="Withdrawable" amount={details?.withdrawableAmt.dispAmt} />
            <View style={styles.rule} />
            <Figure label="Available" amount={details?.availableAmt?.dispAmt} />
          </View>
          {isPending ? (
            <PendingAmountBox
              amount={request?.amount ?? ''}
              account={paidTo && maskedAccount(paidTo.bankName, paidTo.bankAccount)}
            />
          ) : (
            <AmountBox label="Amount to Withdraw" amount={amount} editable={!resultShown} onChange={enter} />
          )}
          {isPending && request?.pendingDisclaimer ? (
            <Text style={[styles.note, styles.pendingNote]}>{request.pendingDisclaimer}</Text>
          ) : (
            <FormError text={checked ? complaint : ''} />
          )}
          {!isPending && !withdrawal.failed && banks.length === 0 && (
            <RetryLine text="Your bank accounts could not be loaded." onRetry={chain.reload} />
          )}
          {!isPending && (
            <BankRow
              label="Select Your Account"
              text={bank && maskedAccount(bank.bankName, bank.bankAccount)}
              banks={banks}
              chosen={bank}
              onPick={pickBank}
            />
          )}
          {!!request?.disclaimer && (
            <ScrollView nestedScrollEnabled style={[styles.disclaimer, { maxHeight: heightPer(30) }]}>
              <Text style={[styles.note, styles.padded]}>{request.disclaimer}</Text>
            </ScrollView>
          )}
        </Form>
      )}
    </>
  );
}

function Figure({ label, amount = '0' }: { label: string; amount: string | undefined }) {
  const styles = useStyles(sheet);
  return (
    <View accessible style={styles.figure}>
      <Text style={styles.note}>{label}</Text>
      <FittedText style={styles.amount}>{amount}</FittedText>
    </View>
  );
}

export const WithdrawFundsScreen = screen(WithdrawFunds);

const sheet = themedStyles((c) => ({
  figures: { flexDirection: 'row', marginBottom: 28 },
  figure: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 6 },
  rule: { width: 1, backgroundColor: c.SEPERATOR_LINE },
  amount: { ...TYPE.figure, color: c.HEADER_TEXT },
  note: { ...TYPE.small, color: c.SUB_TEXT },
  pendingNote: { marginTop: 12, marginBottom: 24, textAlign: 'center' },
  disclaimer: { flexGrow: 0, marginTop: 28, borderRadius: 12, backgroundColor: c.DISCLAIMER_BG },
  padded: { padding: 16 },
}));
