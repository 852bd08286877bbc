import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { TradeDateCalendar } from '@/components/common/calendar/TradeDateCalendar';
import { Form } from '@/components/common/keyboard/Form';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerData } from '@/components/common/load/useServerData';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ERROR_INFOID } from '@/constants/codes';
import { dismissKeyboard } from '@/platform/keyboard';
import { resolvedDiscrepancyHoldings } from '@/services/holdings/discrepancyCalls';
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
  typePrice,
  typeQuantity,
} from './tradeRows';

interface TradeEntryProps {
  form: TradeForm;
  onEdit: (change: (form: TradeForm) => TradeForm) => void;
  onSubmit: (checked: TradeForm) => void;
}

/** Loads the stored trades into the form, because SUBMIT replaces them. */
export function StoredTrades({ form: { holding }, onEdit }: TradeEntryProps) {
  const stored = useServerData({
    load: async ({ ask }) => {
      const reply = await ask(resolvedDiscrepancyHoldings, { scripDetails: scripOf(holding) });
      return openForm(holding, reply.transactions);
    },
    fromRefusal: ({ infoID }) => (infoID === ERROR_INFOID.NO_DATA ? openForm(holding) : undefined),
    onData: (form) => onEdit(() => form),
    reloadOn: [],
  });
  return <ListStates list={stored} empty={null} />;
}

export function TradeEntry({ form, onEdit, onSubmit }: TradeEntryProps) {
  const { holding } = form;
  const styles = useStyles(sheet);
  const [datedRow, setDatedRow] = useState<number>();
  const submit = () => {
    const checked = checkForm(form);
    onEdit(() => checked);
    if (!checked.message) onSubmit(checked);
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
            onQuantity={(text) => onEdit((now) => typeQuantity(now, index, text))}
            onPrice={(text) => onEdit((now) => typePrice(now, index, text))}
            onDate={() => {
              dismissKeyboard();
              setDatedRow(index);
            }}
          />
        ))}
        <Text role={form.message ? 'alert' : undefined} style={styles.message}>
          {form.message}
        </Text>
        <Button outlined label="+ Add" style={styles.add} onPress={() => onEdit(addRow)} />
        <View style={styles.totals}>
          <Figure label="TOT.QTY : " value={totalQty(form.rows)} />
          <View style={styles.divider} />
          <Figure label="AVG.PRICE : " value={avgPrice(form.rows)} />
        </View>
      </Form>
      {datedRow !== undefined && (
        <TradeDateCalendar
          onSelect={(date) => {
            onEdit((now) => pickDate(now, datedRow, date));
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
