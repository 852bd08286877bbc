import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { DropDown } from '@/components/common/input/DropDown';
import { FormError } from '@/components/common/input/FormError';
import { Loader } from '@/components/common/screen/Loader';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ERROR_INFOID } from '@/constants/codes';
import { mustBeRead, serverWrite, type WriteFailure } from '@/services/api/serverWrite';
import { type Convertible, convertSymbol } from '@/services/orders/conversionCalls';
import { TYPE } from '@/utils/fonts';
import { tradeName } from '@/utils/orders';
import type { SeenRow } from '@/utils/seenRow';
import { type ConversionFault, conversionFault, conversionRequest, takesQuantity } from './conversionRules';

const CONVERSION = serverWrite(convertSymbol, {
  about: ({ convertTo, ...trade }) => `Conversion of ${tradeName(trade)} to ${convertTo}`,
  doneText: (reply) => reply?.msg || 'Product type converted.',
  changes: ['orders', 'holdings', 'funds'],
  blocksBack: true,
});

export interface ConvertFormProps {
  subject: Convertible;
  /** The product types that the server offers; the first is chosen at the start. */
  targets: readonly string[];
  /** The position or order that is converted. */
  on: SeenRow;
}

/** A sheet's content that converts all or part of a position, or a whole bracket order, to another product type. */
export function ConvertForm({ subject, targets, on }: ConvertFormProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const { send, busy } = useWrite(CONVERSION, { id: on.id, loader: false, on });
  const [quantity, setQuantity] = useState(subject.orderQty);
  const [convertTo, setConvertTo] = useState(targets[0] ?? '');
  const [fault, setFault] = useState<ConversionFault>();
  const [answer, setAnswer] = useState<string>();
  const { symbol, exch, symDetails2 } = subject.symObj;
  const isPosition = subject.isBracketOrder === 'false';

  const type = (text: string) => {
    if (!takesQuantity(text, subject)) return;
    setQuantity(text);
    if (text) setFault(undefined);
  };
  const failed = (failure: WriteFailure) => {
    const { kind, infoID, infoMsg } = failure;
    // What must be read is told once the sheet has closed.
    if (isPosition || mustBeRead(failure)) closePopUp();
    else if (infoID === ERROR_INFOID.ERROR_MSG) setAnswer(infoMsg);
    else if (kind === 'refused') setFault({ place: 'form', text: infoMsg });
  };
  const convert = () => {
    const found = conversionFault(subject, quantity, convertTo);
    setFault(found);
    if (found) return;
    send(conversionRequest(subject, quantity, convertTo), {
      shows: isPosition ? ['done'] : ['done', 'refused'],
      onDone: ({ text = '' }) => setAnswer(text),
      onFailure: failed,
    });
  };

  return (
    <View style={styles.form}>
      <Text accessibilityRole="header" style={styles.title}>
        Convert Product Type
      </Text>
      <Text style={styles.symbol}>
        {symbol} <Text style={styles.detail}>{exch}</Text>
      </Text>
      {isPosition && <Text style={styles.detail}>{symDetails2}</Text>}
      {answer === undefined ? (
        <View style={styles.rows}>
          <View style={styles.row}>
            <Text style={styles.label}>Existing Product Type</Text>
            <Text style={styles.value}>{subject.existingProductType}</Text>
          </View>
          <View style={styles.row}>
            <Text style={styles.label}>Convert To</Text>
            <View>
              <DropDown values={targets} opted={convertTo} selectedValue={setConvertTo} />
            </View>
          </View>
          <View style={styles.row}>
            <Text style={styles.label}>Quantity</Text>
            <AnimatedTextInput
              accessibilityLabel="Quantity"
              keyboardType="number-pad"
              editable={isPosition && !busy}
              errorFlag={fault !== undefined}
              containerStyle={styles.field}
              style={styles.number}
              value={quantity}
              onChangeText={type}
            />
          </View>
          {fault?.place === 'quantity' ? (
            <Text role="alert" style={styles.quantityFault}>
              {fault.text}
            </Text>
          ) : (
            <FormError text={fault?.text ?? ''} />
          )}
          <View>
            <Button decisive label="CONVERT" disabled={busy} onPress={convert} />
            {busy && <Loader />}
          </View>
        </View>
      ) : (
        <Answer text={answer} onOK={closePopUp} />
      )}
    </View>
  );
}

function Answer({ text, onOK }: { text: string; onOK: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View>
      <Text role="alert" style={styles.answer}>
        {text}
      </Text>
      <Button label="OK" onPress={onOK} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  form: { paddingHorizontal: 20, paddingBottom: 20 },
  title: { marginBottom: 12, ...TYPE.heading, color: c.POPUP_TEXT },
  symbol: { ...TYPE.bodyStrong, color: c.POPUP_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  rows: { marginTop: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 54 },
  label: { ...TYPE.small, color: c.SUB_TEXT },
  value: { ...TYPE.smallStrong, color: c.POPUP_TEXT },
  field: { width: 120 },
  number: { textAlign: 'right' },
  // As high as the line that it replaces, so that the button doesn't move.
  quantityFault: { height: 60, textAlign: 'right', ...TYPE.caption, color: c.TEXT_ERROR },
  answer: { marginVertical: 32, textAlign: 'center', ...TYPE.body, color: c.POPUP_TEXT },
}));
