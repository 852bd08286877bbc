import { useCallback, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { useWhileFocused } from '@/components/common/screen/focus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { priceTable } from '@/services/streaming/priceTable';
import { type SymbolRecord, symbolKey } from '@/utils/symbols';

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
