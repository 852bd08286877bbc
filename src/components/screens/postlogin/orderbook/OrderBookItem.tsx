import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { SideChip, StatusChip } from './OrderChips';
import type { OrderRecord } from './orderBookRecords';
import { tagsOf } from './orderRules';

interface OrderBookItemProps {
  order: OrderRecord;
  /** Without time, quantities and prices. */
  reduced?: boolean;
}

/** One order, in a list or at the head of its sheet. */
export function OrderBookItem({ order, reduced }: OrderBookItemProps) {
  const styles = useStyles(sheet);
  const { symbol, symDetails2, compName } = order.symObj;
  const isContract = symDetails2 !== compName;
  const lastPrice = !reduced && (
    <Text style={styles.detail}>
      LTP <Text style={styles.figure}>{order.ltp}</Text>
      <Text style={Number.parseFloat(order.changePercent) > 0 ? styles.up : styles.down}>
        {' '}
        ({order.changePercent}%)
      </Text>
    </Text>
  );
  return (
    <View style={styles.order}>
      <View style={styles.line}>
        <View style={[styles.start, styles.tags]}>
          <StatusChip status={order.dispStatus} />
          <SideChip side={order.orderAction} />
          {!reduced && <Text style={styles.detail}>{order.dispOrderTime}</Text>}
        </View>
        {!reduced && (
          <Text style={[styles.detail, styles.figure]}>
            {order.tradeQty}/{order.orderQty}
          </Text>
        )}
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.start, styles.symbol]}>
          {symbol}
        </Text>
        {!reduced && (
          <Text style={styles.detail}>
            Ord Price <Text style={styles.price}>{order.price}</Text>
          </Text>
        )}
      </View>
      {isContract && (
        <View style={styles.line}>
          <Text style={[styles.start, styles.detail, styles.figure]}>{symDetails2}</Text>
          {lastPrice}
        </View>
      )}
      <View style={styles.line}>
        <View style={[styles.start, styles.tags]}>
          {tagsOf(order).map((tag) => (
            <Text key={tag} style={styles.tag}>
              {tag}
            </Text>
          ))}
        </View>
        {!isContract && lastPrice}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  order: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  start: { flex: 1 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  tag: { ...TYPE.tag, color: c.SUB_TEXT },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  figure: { color: c.HEADER_TEXT },
  price: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  up: { color: c.ORDERACTIONGREENTXT },
  down: { color: c.ORDERACTIONREDTXT },
}));
