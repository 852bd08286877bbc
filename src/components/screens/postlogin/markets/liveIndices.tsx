import { useCallback, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { useLive } from '@/components/common/live/useLive';
import { useWhileFocused } from '@/components/common/screen/focus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { priceTexts } from '@/services/streaming/liveFields';
import { priceTable } from '@/services/streaming/priceTable';
import { type LiveFields, type SymbolRecord, symbolKey } from '@/utils/symbols';

/** The reply's texts, until the feed tells of a later price. */
export function useIndexPrice(index: SymbolRecord): Pick<LiveFields, 'ltp' | 'change' | 'changePercent'> {
  const streamed = useLive(index, ({ LAST_TRADE_PRICE: ltp, CHANGE = 0, CHANGE_PERCENTAGE = 0 }) =>
    ltp === undefined
      ? undefined
      : priceTexts({ ltp, change: CHANGE, changePercent: CHANGE_PERCENTAGE }, Number(index.precision)),
  );
  const { ltp, change, changePercent } = streamed ?? index;
  return { ltp, change, changePercent };
}

/** The reply's date, until the feed tells of a later price of any of the indices. */
export function UpdateTime({ symbols, date }: { symbols: readonly SymbolRecord[]; date: string }) {
  const styles = useStyles(sheet);
  const [streamed, setStreamed] = useState<string>();
  useWhileFocused(
    useCallback(() => {
      const stops = symbols.flatMap(({ streamInfo }) => {
        if (!streamInfo) return [];
        const key = symbolKey(streamInfo);
        return priceTable.watch(key, () => setStreamed(priceTable.values(key).LAST_UPDATE_TIME));
      });
      return () => {
        for (const stop of stops) stop();
      };
    }, [symbols]),
  );
  return <Text style={styles.date}>{streamed || date}</Text>;
}

const sheet = themedStyles((c) => ({ date: { flex: 1, ...TYPE.caption, color: c.DATE_TXT } }));
