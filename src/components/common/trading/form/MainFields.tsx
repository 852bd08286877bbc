import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONSTANT_VALUES } from '@/constants/values';
import { chooseMarket } from '@/services/orders/formChoices';
import { forcedChoices, kindOf, mayChange, NO_PRICE } from '@/services/orders/orderForm';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import { type FormProps, OrderInput } from './OrderInput';

/** The box at the top of every order form, with the quantity and a price. */
export function MainFields({ children, ...props }: FormProps & { children: ReactNode }) {
  const { form } = props;
  const { lotSize } = form.symbol;
  const styles = useStyles(sheet);
  return (
    <View style={styles.box}>
      <OrderInput
        {...props}
        field="quantity"
        label="Quantity"
        aside={<Text style={styles.lot}>{figures`Lot Size${form.basketItem ? ':' : ''} ${lotSize}`}</Text>}
      />
      {children}
    </View>
  );
}

/** Without its "Market" box where only limit orders are taken. */
export function PriceField(props: FormProps & { onLeave?: () => void }) {
  const { form, entry } = props;
  const styles = useStyles(sheet);
  const forced = forcedChoices(form).market;
  const locked = forced || !mayChange(form, 'price');
  const marketPrice = form.basketItem ? NO_PRICE : '0.0';
  const tick = kindOf(form) === 'COVER' ? 'MarketGreyIcon' : 'BlueTickBox';
  const marketBox = (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked: form.market }}
      disabled={locked}
      hitSlop={10}
      style={[styles.market, locked && styles.dimmed]}
      onPress={() => entry.choose((now, quote) => chooseMarket(now, !now.market, quote))}
    >
      <Picture name={form.market ? tick : 'SquareBox'} size={18} />
      <Text style={styles.marketText}>{CONSTANT_VALUES.MARKET_TXT}</Text>
    </Touchable>
  );
  return (
    <OrderInput
      {...props}
      field="price"
      label="Price"
      blank={form.market}
      placeholder={form.market ? marketPrice : undefined}
      aside={forced !== false && marketBox}
    />
  );
}

const sheet = themedStyles((c) => ({
  box: {
    flexDirection: 'row',
    gap: 16,
    padding: 12,
    paddingBottom: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.ORDERPADBOXBORDER,
    backgroundColor: c.GREYCONTAINER,
  },
  lot: { ...TYPE.caption, color: c.GREY },
  market: { height: 28, flexDirection: 'row', alignItems: 'center', gap: 6 },
  marketText: { ...TYPE.small, color: c.GREY },
  dimmed: { opacity: 0.5 },
}));
