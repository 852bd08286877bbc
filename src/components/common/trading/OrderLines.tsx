import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';

interface OrderLinesProps {
  symObj: SymbolRecord;
  chips: ReactNode;
  tags: readonly string[];
  /** Display texts. `change` has its own colour. */
  figures?: { time?: string; quantity: string; price: string; ltp: string; change: ReactNode };
}

/** A placed order or a basket item in three lines, or four for a contract. */
export function OrderLines({ symObj, chips, tags, figures }: OrderLinesProps) {
  const styles = useStyles(sheet);
  const { symbol, symDetails2, compName } = symObj;
  const isContract = symDetails2 !== compName;
  const lastPrice = figures && (
    <Text style={styles.detail}>
      LTP <Text style={styles.figure}>{figures.ltp}</Text> {figures.change}
    </Text>
  );
  return (
    <View style={styles.order}>
      <View style={styles.line}>
        <View style={[styles.start, styles.tags]}>
          {chips}
          {figures?.time ? <Text style={styles.detail}>{figures.time}</Text> : null}
        </View>
        {figures && <Text style={[styles.detail, styles.figure]}>{figures.quantity}</Text>}
      </View>
      <View style={styles.line}>
        <FittedText style={[styles.start, styles.symbol]}>{symbol}</FittedText>
        {figures && (
          <Text style={styles.detail}>
            Ord Price <Text style={styles.price}>{figures.price}</Text>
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
          {tags.map((tag) => (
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
}));
