/*
 * Draws the fields of an alert's rule: a metric, a comparison, a value and, for a rule on the last
 * price, a percentage. It holds no form state of its own. Every choice or keystroke becomes an
 * edit passed to `change`, and the functions of `ruleForm` work out the next form from the present
 * one and the live prices. The two choices open as sheets, which need the server's lists first.
 */
import { Picture, type PictureName } from '@/components/common/icons';
import { useLive } from '@/components/common/live/useLive';
import { usePrices } from '@/components/common/live/usePrices';
import { useAsk } from '@/components/common/load/useAsk';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import { dismissKeyboard } from '@/platform/keyboard';
import { phoneOS } from '@/platform/phoneOS';
import { LAST_PRICE } from '@/utils/alertCriteria';
import type { AlertChoices } from '@/utils/alerts';
import { inrFormat } from '@/utils/numbers';
import { type AlertSubject, pricesOf } from '../alertSymbol';
import { remark } from '../alertToasts';
import { ALERT_CHOICES } from './alertChoices';
import { ChoiceField, InputField } from './fields';
import {
  chooseComparison,
  chooseMetric,
  isBeyondLargest,
  metricOf,
  type RuleForm,
  typePercentage,
  typeValue,
  valueErrorText,
} from './ruleForm';

interface RuleFieldsProps {
  subject: AlertSubject;
  /** Undefined until they have loaded. A saved alert is shown before that. */
  choices: AlertChoices | undefined;
  form: RuleForm;
  /**
   * Takes an edit and not a finished form, because live prices change the form too. An edit built
   * on the form of the last render could undo a price that arrived since.
   */
  change: (edit: (form: RuleForm) => RuleForm) => void;
}

/** The iPhone's number pad has no minus. */
const FIGURE = {
  keyboardType: phoneOS === 'ios' ? 'numbers-and-punctuation' : 'numeric',
  maxLength: 13,
} as const;

/**
 * Pictures by the comparison's `type`: the first for the chosen one, the second for the others. A
 * type that is missing here gets no mark, and its option is still offered.
 */
const SIGNS: Record<string, [chosen: PictureName, other: PictureName]> = {
  [CONSTANT_VALUES.GREATER_THAN_SYMBOL]: ['GraterThan', 'GraterThanInactive'],
  [CONSTANT_VALUES.LESS_THAN_SYMBOL]: ['LessThan', 'LessThanInactive'],
  [CONSTANT_VALUES.GREATER_THAN_EQUAL_SYMBOL]: ['GraterThanEqualTo', 'GraterThanEqualToInactive'],
  [CONSTANT_VALUES.LESSER_THAN_EQUAL_SYMBOL]: ['LessThanEqualTo', 'LessThanEqualToInactive'],
};

/** "Alert me if" a metric "is" above or below a value. */
export function RuleFields({ subject, choices, form, change }: RuleFieldsProps) {
  const { pickOne } = useSheet();
  const ask = useAsk();
  const metric = metricOf(form);
  const shown = usePrices();
  // A function, so that an edit reads the prices when it runs and not those of the last render.
  const prices = () => pricesOf(shown.of(subject));

  // Wraps the opening of a sheet. The keyboard goes first, and if the choices haven't loaded, the
  // press asks for them itself. That happens with a saved alert, whose fields are shown early.
  // Without an answer nothing opens.
  const withChoices = (open: (choices: AlertChoices) => void) => async () => {
    dismissKeyboard();
    const offered = choices ?? (await ask((_, { kept }) => kept(ALERT_CHOICES)));
    if (offered) open(offered);
  };
  const pickMetric = withChoices(({ criteriaTypes }) =>
    pickOne({
      title: CONSTANT_VALUES.ALERT_ME_IF,
      options: criteriaTypes.map((label) => ({ key: label, label })),
      chosen: form.metric,
      repicks: true,
      // A new metric also replaces the value, because the old figure belongs to another scale:
      // with a last price of 200 and a close of 160, 'Day Change' starts at 40.00.
      onPick: (label) => change((now) => chooseMetric(now, label, prices())),
    }),
  );
  const pickComparison = withChoices(({ compareTypes }) =>
    pickOne({
      title: CONSTANT_VALUES.ALERT_IS,
      options: compareTypes.map(({ type, dispName }) => {
        // Matches on the displayed name, since that is what the form stores, while the pictures
        // are found by type.
        const sign = SIGNS[type]?.[dispName === form.comparison ? 0 : 1];
        return { key: dispName, label: dispName, mark: sign && <Picture name={sign} /> };
      }),
      chosen: form.comparison,
      repicks: true,
      onPick: (dispName) => change((now) => chooseComparison(now, dispName)),
    }),
  );

  // While the value field has focus, `focused` keeps live prices from rewriting it under the
  // client's cursor. After a blur with nothing typed, the form follows prices again. Comparing
  // `metric` with `LAST_PRICE` by identity works because `metricOf` returns the entry of `METRICS`
  // itself.
  return (
    <>
      <ChoiceField label={CONSTANT_VALUES.ALERT_ME_IF} chosen={form.metric} onPress={pickMetric} />
      <ChoiceField label={CONSTANT_VALUES.ALERT_IS} chosen={form.comparison} onPress={pickComparison} />
      <InputField
        {...FIGURE}
        label={metric?.inPercent ? 'Percentage' : CONSTANT_VALUES.ALERT_VALUE}
        unit={metric?.inPercent ? '%' : undefined}
        value={form.value}
        error={valueErrorText(form)}
        hint={metric?.base && <BasePrice subject={subject} base={metric.base} />}
        onFocus={() => change((now) => ({ ...now, focused: true }))}
        onBlur={() => change((now) => ({ ...now, focused: false }))}
        onChangeText={(text) => {
          // The toast is raised here because `typeValue` only computes a form. For "99999999."
          // that function leaves the value as it was, so without the toast the key would seem
          // dead.
          if (isBeyondLargest(text)) remark(ALERT_MESSAGES.ALERT_COND);
          change((now) => typeValue(now, text, prices()));
        }}
      />
      {metric === LAST_PRICE && (
        <InputField
          {...FIGURE}
          label={CONSTANT_VALUES.OR_PERCENTAGE}
          unit="%"
          value={form.orPercentage}
          onChangeText={(text) => change((now) => typePercentage(now, text, prices()))}
        />
      )}
    </>
  );
}

/** The price from which a change is measured. */
function BasePrice({ subject, base }: { subject: AlertSubject; base: 'open' | 'close' }) {
  // Reads just the one price that the metric is measured from, the open for changes within the day
  // or the close for changes since the day before.
  const price = useLive(subject, (live) => pricesOf(live)[base]);
  const label = base === 'open' ? CONSTANT_VALUES.OPEN_PRICE_OF : CONSTANT_VALUES.CLOSE_PRICE_OF;
  return `${label} = ${price === 0 ? '0' : inrFormat(price, subject.decimals)}`;
}
