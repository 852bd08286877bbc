import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, Picture } from '@/components/common/icons';
import { useServerData } from '@/components/common/load/useServerData';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { useBalance } from '@/components/common/trading/useBalance';
import { CONSTANT_VALUES } from '@/constants/values';
import { getOrderMarginRequest, type MarginQuery } from '@/services/orders/orderCalls';
import { TYPE } from '@/utils/fonts';
import { removeComma } from '@/utils/numbers';

interface MarginBarProps {
  /** Undefined while the order lacks its price or quantity. */
  query: MarginQuery | undefined;
  typing: boolean;
  /** Shows a message if the margin couldn't be loaded. */
  tellsFailure?: boolean;
}

const LONG_AMOUNT = 15;
const keepLastValue = () => {};
const inRupees = (amount: string) => (Number.isNaN(removeComma(amount)) ? ` ${amount}` : `₹\u00a0${amount}`);

/** The margin that the order needs, and the client's available funds. */
export function MarginBar({ query, typing, tellsFailure }: MarginBarProps) {
  const styles = useStyles(sheet);
  const { onFailureResp } = useScreen();
  const available = useBalance();
  const [answered, setAnswered] = useState('0.00');
  const margin = useServerData({
    query,
    paused: typing || !query,
    reloadOn: [],
    load: async ({ ask }, order) => (order ? ask(getOrderMarginRequest, order) : { requiredMargin: '' }),
    onData: ({ requiredMargin }) => requiredMargin && setAnswered(String(requiredMargin)),
    onFailure: tellsFailure ? onFailureResp : keepLastValue,
  });
  const required = query ? answered : '0.00';
  const amount = [required.length > LONG_AMOUNT ? TYPE.tag : TYPE.captionStrong, styles.amount];

  return (
    <View style={styles.bar}>
      <Text style={styles.label}>
        {CONSTANT_VALUES.APPROX_MARGIN}: <Text style={amount}>{inRupees(required)}</Text>
      </Text>
      <Touchable
        accessibilityLabel="Refresh margin"
        disabled={margin.refreshing}
        hitSlop={6}
        style={styles.refresh}
        onPress={margin.refresh}
      >
        {margin.refreshing ? (
          <Picture name="Refresh_Gif" size={15} />
        ) : (
          <Icon name="Refresh" size={15} color={styles.icon.color} />
        )}
      </Touchable>
      <Text style={[styles.label, styles.available]}>
        {CONSTANT_VALUES.AVAILABLE_MARGIN}: <Text style={amount}>{inRupees(available)}</Text>
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 20,
    backgroundColor: c.AVAILABLE_TXT_BG,
  },
  label: { ...TYPE.caption, flexShrink: 1, color: c.GREY },
  available: { flexGrow: 1, textAlign: 'right' },
  amount: { color: c.HEADER_TEXT },
  refresh: { width: 32, height: 36, alignItems: 'center', justifyContent: 'center' },
  icon: { color: c.TAB_INDICATOR },
}));
