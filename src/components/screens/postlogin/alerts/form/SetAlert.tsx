/*
 * Runs the screen on which an alert is created or changed. `SetAlert` holds the route's
 * parameters, from which the subject and the title follow. `AlertForm` holds the rule and the
 * note, and passes them to `useSaveAlert` once the rule has been checked. `useRuleForm` feeds the
 * rule from two sides, the server's choices and live prices, until the client takes over. If the
 * alert turns out to have been changed elsewhere, its newest version replaces the parameters and
 * the form starts afresh.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Form } from '@/components/common/keyboard/Form';
import { ListStates } from '@/components/common/list/ListStates';
import { useOnTick } from '@/components/common/live/useLive';
import { usePrices } from '@/components/common/live/usePrices';
import { useSubscription } from '@/components/common/live/useStreaming';
import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { CONSTANT_VALUES } from '@/constants/values';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack, openingKey, useParams } from '@/services/navigation';
import type { ParamsOf } from '@/services/routes';
import type { AlertChoices, AlertRecord } from '@/utils/alerts';
import { symbolKey } from '@/utils/symbols';
import { type AlertSubject, pricesOf, subjectOfAlert, subjectOfSymbol } from '../alertSymbol';
import { remark } from '../alertToasts';
import { ALERTS } from '../knownAlerts';
import { useNotificationAccess } from '../useNotificationAccess';
import { ALERT_CHOICES } from './alertChoices';
import { InputField } from './fields';
import { RuleFields } from './RuleFields';
import { checkRule, followPrices, offerChoices, startForm } from './ruleForm';
import { SubjectHeader } from './SubjectHeader';
import { useSaveAlert } from './useSaveAlert';

const LONGEST_NOTE = 200;

/** Creates an alert for a symbol, or changes a saved one. */
function SetAlert({ opened }: { opened: ParamsOf<'Alert'> }) {
  // State, because `onChanged` swaps in the newest version of the alert. `AlertForm` is keyed by
  // the alert's JSON, so a version with different contents remounts it and discards the old rule
  // and note. For a new alert `onChanged` does nothing.
  const [params, setParams] = useState(opened);
  const { symbol, alert } = params;
  const subject = alert ? subjectOfAlert(alert) : subjectOfSymbol(symbol);
  return (
    <>
      <NavigationHeader
        title={alert ? CONSTANT_VALUES.MODIFY_ALERT : CONSTANT_VALUES.SET_ALERT}
        onLeave={goBack}
      />
      <AlertForm
        key={JSON.stringify(alert)}
        subject={subject}
        alert={alert}
        onChanged={() => alert && setParams({ alert: ALERTS.newest(alert) })}
      />
    </>
  );
}

/**
 * `SetAlert` reads `opened` only at its first render. The key makes React mount a new one for
 * another opening, which would otherwise keep the earlier alert.
 */
function SetAlertRoute() {
  const params = useParams<'Alert'>();
  return <SetAlert key={openingKey(params)} opened={params} />;
}

export const SetAlertScreen = screen(SetAlertRoute);

interface AlertFormProps {
  subject: AlertSubject;
  alert: AlertRecord | undefined;
  /** The alert has been changed elsewhere, so the form has to begin again. */
  onChanged: () => void;
}

function AlertForm({ subject, alert, onChanged }: AlertFormProps) {
  const choices = useServerData({
    load: ({ kept }) => kept(ALERT_CHOICES),
    emptyInfoIDs: [],
    reloadOn: ['online'],
  });
  const [form, setForm] = useRuleForm({ subject, alert }, choices.data);
  // A text of nothing but spaces is ignored, so a note can't begin as blanks. An empty text is let
  // through, or the last character could never be deleted.
  const [note, setNote] = useState(alert?.alertName ?? '');
  const prices = usePrices();
  const mayNotify = useNotificationAccess();
  const saveAlert = useSaveAlert(subject, alert, onChanged);

  // The order matters: access to notifications is settled before the rule is checked, because the
  // client may take a while to answer. The prices are read after that wait, so the rule is judged
  // by the later ones. A missing value is marked under its field, and other refusals come as a
  // toast.
  const save = async () => {
    dismissKeyboard();
    if (!(await mayNotify())) return;
    const verdict = checkRule(form, pricesOf(prices.of(subject)));
    if (verdict.kind === 'accepted') saveAlert(verdict.alertCriteria, note);
    else if (verdict.kind === 'refused') remark(verdict.text);
    else setForm((now) => ({ ...now, valueError: true }));
  };
  const label = alert ? CONSTANT_VALUES.MODIFY_ALERT_CAP : CONSTANT_VALUES.CREATE_ALERT;

  // A new alert has no metric until the choices arrive, so loading or failure is shown in place of
  // the fields. A saved alert brings its own metric and needn't wait.
  return (
    <>
      <SubjectHeader subject={subject} />
      {alert || form.metric ? (
        <Form
          contentContainerStyle={styles.form}
          footer={<Button label={label} style={styles.save} onPress={save} />}
        >
          <RuleFields subject={subject} choices={choices.data} form={form} change={setForm} />
          <InputField
            multiline
            label={CONSTANT_VALUES.ALERT_NOTE}
            maxLength={LONGEST_NOTE}
            value={note}
            onChangeText={(text) => (text === '' || text.trim() !== '') && setNote(text)}
          />
        </Form>
      ) : (
        <ListStates list={choices} empty={null} />
      )}
    </>
  );
}

/** The form's rule, filled in once the choices and the first price have arrived. */
function useRuleForm(
  { subject, alert }: Omit<AlertFormProps, 'onChanged'>,
  choices: AlertChoices | undefined,
) {
  // The initial function runs once per mount. Later changes of `alert` reach the form only through
  // the key that `SetAlert` gives it.
  const [form, setForm] = useState(() => startForm(subject.decimals, alert));
  const prices = usePrices();
  // The effect below depends on this key and not on `subject`, which is worked out again at each
  // render of `SetAlert`.
  const key = symbolKey(subject.streamInfo);
  useSubscription([subject], 'depth');
  // `followPrices` returns the same object when a tick changes nothing, and React then has no new
  // state to render.
  useOnTick(subject, (live) => setForm((now) => followPrices(now, pricesOf(live))));
  // `offerChoices` has to come first: `followPrices` fills in a value only if the metric is the
  // last price, and a new form has no metric yet. Using the prices already known spares the client
  // a wait for the next tick.
  useEffect(() => {
    if (choices) setForm((now) => followPrices(offerChoices(now, choices), pricesOf(prices.values(key))));
  }, [choices, prices, key]);
  return [form, setForm] as const;
}

const styles = StyleSheet.create({
  form: { gap: 18, paddingHorizontal: '5%', paddingVertical: 18 },
  save: { marginHorizontal: '5%', marginVertical: 12 },
});
