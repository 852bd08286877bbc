import { type RefObject, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { TradeDateCalendar } from '@/components/common/calendar/TradeDateCalendar';
import { Form } from '@/components/common/keyboard/Form';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerList } from '@/components/common/list/useServerList';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dismissKeyboard } from '@/platform/keyboard';
import {
  type DiscrepancyRecord,
  type DiscrepancyTrade,
  resolvedDiscrepancyHoldings,
} from '@/services/holdings/discrepancyCalls';
import { TYPE } from '@/utils/fonts';
import { TradeFields, TradeHeads } from './TradeFields';
import {
  addRow,
  avgPrice,
  checkForm,
  openForm,
  pickDate,
  scripOf,
  type TradeForm,
  totalQty,
  tradesOf,
  typePrice,
  typeQuantity,
} from './tradeRows';

/** What has been typed, while another screen has the focus. */
export type Draft = RefObject<TradeForm | undefined>;

interface TradeEntryProps {
  draft: Draft;
  holding: DiscrepancyRecord;
  onSubmit: (trades: DiscrepancyTrade[]) => void;
}

/** Loads the stored trades first, because SUBMIT replaces them. */
export function StoredTradeEntry(props: TradeEntryProps) {
  const stored = useServerList({
    load: ({ ask }) => ask(resolvedDiscrepancyHoldings, { scripDetails: scripOf(props.holding) }),
    rows: ({ transactions }) => transactions ?? [],
    reloadOn: [],
  });
  const entry = <TradeEntry {...props} stored={stored.rows} />;
  return stored.state === 'data' ? entry : <ListStates list={stored} empty={entry} />;
}

export function TradeEntry(props: TradeEntryProps & { stored?: readonly DiscrepancyTrade[] }) {
  const { holding, stored, onSubmit, draft } = props;
  const styles = useStyles(sheet);
  const [form, setForm] = useState(() => draft.current ?? openForm(holding, stored));
  draft.current = form;
  const [datedRow, setDatedRow] = useState<number>();
  const submit = () => {
    const checked = checkForm(form);
    setForm(checked);
    if (!checked.message) onSubmit(tradesOf(checked));
  };

  return (
    <>
      <Form
        contentContainerStyle={styles.form}
        footer={<Button label="SUBMIT" style={styles.submit} onPress={submit} />}
      >
        <View style={styles.line}>
          <Text style={styles.symbol}>
            {`${holding.symObj.symbol}  `}
            <Text style={styles.exch}>{holding.symObj.exch}</Text>
          </Text>
          <Figure label="DISC.QTY  :  " value={holding.dispDiscQty} />
        </View>
        <TradeHeads />
        {form.rows.map((row, index) => (
          <TradeFields
            // biome-ignore lint/suspicious/noArrayIndexKey: rows are never removed or moved
            key={index}
            row={row}
            onQuantity={(text) => setForm((now) => typeQuantity(now, index, text))}
            onPrice={(text) => setForm((now) => typePrice(now, index, text))}
            onDate={() => {
              dismissKeyboard();
              setDatedRow(index);
            }}
          />
        ))}
        <Text role={form.message ? 'alert' : undefined} style={styles.message}>
          {form.message}
        </Text>
        <Button outlined label="+ Add" style={styles.add} onPress={() => setForm(addRow)} />
        <View style={styles.totals}>
          <Figure label="TOT.QTY : " value={totalQty(form.rows)} />
          <View style={styles.divider} />
          <Figure label="AVG.PRICE : " value={avgPrice(form.rows)} />
        </View>
      </Form>
      {datedRow !== undefined && (
        <TradeDateCalendar
          onSelect={(date) => {
            setForm(pickDate(form, datedRow, date));
            setDatedRow(undefined);
          }}
          onCancel={() => setDatedRow(undefined)}
        />
      )}
    </>
  );
}

function Figure({ label, value }: { label: string; value: string | number }) {
  const styles = useStyles(sheet);
  return (
    <Text style={styles.label}>
      {label}
      <Text style={styles.value}>{value}</Text>
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  form: { gap: 10, padding: 20 },
  line: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', marginBottom: 10 },
  symbol: { flexShrink: 1, ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  exch: { ...TYPE.caption, color: c.SUB_TEXT },
  label: { ...TYPE.small, color: c.SUB_TEXT },
  value: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  message: { minHeight: 20, ...TYPE.small, color: c.RED_TEXT },
  add: { minHeight: 44, alignSelf: 'flex-end', borderRadius: 10 },
  totals: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14, marginTop: 16 },
  divider: { width: 1, height: 16, backgroundColor: c.KEY_BORDER },
  submit: { marginHorizontal: 20, marginVertical: 12 },
}));
