import { useCallback, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { useWhileFocused } from '@/components/common/screen/focus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { priceTable } from '@/services/streaming/priceTable';
import { keyOf } from '@/services/streaming/ScreenPrices';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';

/** The reply's date, until the feed tells of a later price of any of the indices. */
export function UpdateTime({ symbols, date }: { symbols: readonly SymbolRecord[]; date: string }) {
  const styles = useStyles(sheet);
  const since = symbols[0]?.receivedAt ?? 0;
  const [streamed, setStreamed] = useState({ since, time: '' });
  useWhileFocused(
    useCallback(() => {
      const stops = symbols.map((symbol) =>
        priceTable.follow(keyOf(symbol), ({ receivedAt = 0, LAST_UPDATE_TIME: time }) => {
          if (receivedAt > since && time)
            setStreamed((now) => (now.since === since && now.time === time ? now : { since, time }));
        }),
      );
      return () => {
        for (const stop of stops) stop();
      };
    }, [symbols, since]),
  );
  return <Text style={styles.date}>{streamed.since === since && streamed.time ? streamed.time : date}</Text>;
}

const sheet = themedStyles((c) => ({ date: { flex: 1, ...TYPE.caption, color: c.DATE_TXT } }));
