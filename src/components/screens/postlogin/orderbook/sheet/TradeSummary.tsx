import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Track } from '@/components/common/values/Track';
import { TYPE } from '@/utils/fonts';
import type { TradeSummaryEntry } from '../orderBookRecords';

export function TradeSummary({ trades }: { trades: readonly TradeSummaryEntry[] }) {
  const styles = useStyles(sheet);
  return (
    <View role="list">
      {trades.map(({ orderTime, detail, showID, tradeOrdID }, index) => {
        const isLast = index === trades.length - 1;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: not every entry has a number, and none ever moves
          <View key={index} role="listitem" style={styles.entry}>
            <Text style={[styles.small, styles.time]}>{orderTime}</Text>
            <Track filled={index === 0 || isLast} line={isLast ? undefined : 'solid'} />
            <View style={[styles.words, !isLast && styles.spaced]}>
              <Text style={styles.detail}>{detail}</Text>
              {showID === 'true' && <Text style={styles.small}>{tradeOrdID}</Text>}
            </View>
          </View>
        );
      })}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  entry: { flexDirection: 'row', gap: 12 },
  time: { width: 72, paddingTop: 2 },
  words: { flex: 1 },
  spaced: { paddingBottom: 20 },
  detail: { ...TYPE.small, color: c.HEADER_TEXT },
  small: { ...TYPE.caption, color: c.SUB_TEXT },
}));
