import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { Form, type FormScroller } from '@/components/common/keyboard/Form';
import { keyboardGone } from '@/components/common/keyboard/keyboardViews';
import { Unfolding } from '@/components/common/motion/Unfolding';
import { useGuardMoving } from '@/components/common/motion/UnfoldingPage';
import { useOwnScroll } from '@/components/common/motion/useOwnScroll';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Chips } from '@/components/common/trading/form/Chips';
import { MainFields, PriceField } from '@/components/common/trading/form/MainFields';
import { type FormProps, OrderInput } from '@/components/common/trading/form/OrderInput';
import { ProductTypes } from '@/components/common/trading/form/ProductTypes';
import { CONSTANT_VALUES } from '@/constants/values';
import { chooseIoc, chooseStopLoss } from '@/services/orders/formChoices';
import {
  currentRanges,
  forcedChoices,
  type OrderForm,
  offersDiscQty,
  targetPercentage,
} from '@/services/orders/orderForm';
import type { OrderKind, PriceRange } from '@/services/orders/orderRecords';
import { TYPE } from '@/utils/fonts';

interface OrderPageProps extends FormProps {
  tab: OrderKind;
  /** The errors of the last refused press. */
  refused: OrderForm['errors'];
  footerHeight: number;
  onLeavePrice: () => void;
}

const NORMAL = { key: false, label: 'NRML' };
const STOP_LOSS = { key: true, label: 'SL' };
const VALIDITIES = [
  { key: false, label: CONSTANT_VALUES.DAY_TXT },
  { key: true, label: CONSTANT_VALUES.IOC_TXT },
];

/** They stand at the top. A low phone has no room for the others while the page is at its start. */
const MAIN_FIELDS = new Set(['quantity', 'price', 'gtcTarget']);

/** The fields of one kind of order. */
export function OrderPage({ tab, refused, footerHeight, onLeavePrice, ...props }: OrderPageProps) {
  const { form, entry } = props;
  const styles = useStyles(sheet);
  const scroller = useRef<FormScroller>(null);
  const ownScroll = useOwnScroll();
  const [more, setMore] = useState(false);
  const shown = useRef(refused);
  const isOpen = tab === form.tab;
  // Each refused press shows what is wrong, also if that stood there before.
  useEffect(() => {
    if (refused === shown.current) return;
    shown.current = refused;
    if (!isOpen) return;
    const [wrong = ''] = Object.keys(refused);
    if (wrong === 'discQty') setMore(true);
    keyboardGone().then(() => {
      if (MAIN_FIELDS.has(wrong)) scroller.current?.scrollTo({ y: 0, ...ownScroll });
      else scroller.current?.scrollToEnd(ownScroll);
    });
  }, [refused, isOpen, ownScroll]);

  const withLegs = tab === 'BRACKET' || tab === 'COVER';
  return (
    <Form ref={scroller} footerHeight={footerHeight} contentContainerStyle={styles.page}>
      <MainFields {...props}>
        {tab === 'GTC' ? (
          <OrderInput
            {...props}
            field="gtcTarget"
            label="Target Price"
            placeholder="0.00"
            hint={`Value% ${targetPercentage(form)}%`}
          />
        ) : (
          <PriceField {...props} onLeave={onLeavePrice} />
        )}
      </MainFields>
      {tab === 'BRACKET' && <BracketLegs {...props} />}
      {tab === 'COVER' && <Halves left={<LegTrigger {...props} field="coverTrigger" />} />}
      <View style={withLegs ? styles.row : styles.column}>
        <View style={withLegs && styles.half}>
          <ProductTypes {...props} tab={tab} />
        </View>
        <View style={withLegs && styles.half}>
          <Chips
            label="Order Type"
            options={tab === 'REGULAR' ? [NORMAL, STOP_LOSS] : [NORMAL]}
            chosen={form.stopLoss}
            locked={forcedChoices(form).stopLoss !== undefined && (tab === 'REGULAR' || form.mode !== 'new')}
            onChoose={(stopLoss) => entry.choose((now, quote) => chooseStopLoss(now, stopLoss, quote))}
          />
        </View>
      </View>
      <Unfolding open={form.stopLoss} gap={styles.page.gap}>
        <Halves left={<OrderInput {...props} field="trigger" label="Trigger" />} />
      </Unfolding>
      {tab === 'REGULAR' && (
        <MoreFields
          {...props}
          open={more}
          onToggle={() => setMore(!more)}
          onShown={() => scroller.current?.scrollToEnd(ownScroll)}
        />
      )}
    </Form>
  );
}

function Halves({ left, right }: { left: ReactNode; right?: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      {left}
      {right || <View style={styles.half} />}
    </View>
  );
}

const rangeLine = (range: PriceRange | undefined) => `Price (${range?.low ?? ''} - ${range?.high ?? ''})`;

/** Also shows the error of the stop-loss price, which has no field. */
function LegTrigger(props: FormProps & { field: 'bracketTrigger' | 'coverTrigger' }) {
  const { form, field } = props;
  const ranges = currentRanges(form);
  return (
    <OrderInput
      {...props}
      label="Stop Loss Trigger"
      error={form.errors[field] ?? form.errors.slPrice}
      hint={rangeLine((ranges?.bracket ?? ranges?.cover)?.slTrigPrice)}
    />
  );
}

function BracketLegs(props: FormProps) {
  const { form } = props;
  return (
    <>
      <Halves
        left={
          <OrderInput
            {...props}
            field="target"
            label={`Target ${form.side === 'BUY' ? 'Sell' : 'Buy'} Price`}
            hint={rangeLine(currentRanges(form)?.bracket?.profitPrice)}
          />
        }
        right={<LegTrigger {...props} field="bracketTrigger" />}
      />
      <Halves left={<OrderInput {...props} field="trailing" label="Trailing Stop Loss" />} />
    </>
  );
}

interface MoreFieldsProps extends FormProps {
  open: boolean;
  onToggle: () => void;
  onShown: () => void;
}

/** Validity and disclosed quantity. */
function MoreFields({ open, onToggle, onShown, ...props }: MoreFieldsProps) {
  const { form, entry } = props;
  const styles = useStyles(sheet);
  const guardMoving = useGuardMoving();
  const scrollToEnd = () => {
    guardMoving({ toEnd: true });
    onShown();
  };
  return (
    <View>
      <Touchable accessibilityState={{ expanded: open }} style={styles.more} onPress={onToggle}>
        <Text style={styles.moreText}>{open ? 'View Less' : 'View More'}</Text>
        <Icon name={open ? 'UpArrow' : 'DownArrow'} size={18} color={styles.moreText.color} />
      </Touchable>
      {/* At once, since the page scrolls to its end. */}
      <Unfolding open={open} atOnce={open}>
        {/* Unlike the fields, it is laid out only once: an error that comes or goes scrolls nothing. */}
        <View onLayout={scrollToEnd} />
        <Halves
          left={
            <View style={styles.validity}>
              <Chips
                label="Validity"
                options={VALIDITIES}
                chosen={form.ioc}
                locked={form.stopLoss}
                onChoose={(ioc) => entry.choose((now) => chooseIoc(now, ioc))}
              />
            </View>
          }
          right={offersDiscQty(form) && <OrderInput {...props} field="discQty" label="Disclosed Qty" />}
        />
      </Unfolding>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { gap: 12, paddingVertical: 16, paddingHorizontal: 20 },
  column: { gap: 12 },
  row: { flexDirection: 'row', gap: 16 },
  half: { flex: 1 },
  /** 70 % of the row. */
  validity: { flex: 7 / 3 },
  more: { height: 44, flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 4 },
  moreText: { ...TYPE.smallStrong, color: c.VIEW_MORE },
}));
