import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { useServerData } from '@/components/common/load/useServerData';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { about } from '@/services/quotes/quoteCalls';
import { MISSING } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';
import { QuotePage } from '../../collapsing';
import { getShareHoldingPatternEquity } from '../fundamentalsCalls';
import type { HoldingRow } from '../fundamentalsRecords';
import { HoldingChart, LABEL_WIDTH } from './HoldingChart';
import { holdingBars } from './holdingBars';

export function ShareHoldings({ symbol }: { symbol: SymbolRecord }) {
  const { data, state, reload } = useServerData({
    load: async ({ ask }) => {
      const { shareHoldEquity } = await ask(getShareHoldingPatternEquity, about(symbol));
      // Parsed here, so that invalid figures only break this tab and not the whole quote.
      const bars = holdingBars(shareHoldEquity);
      const table = (shareHoldEquity.table ?? []).map(({ value, ...row }) => {
        const shares = value?.map((percent) => (percent ? `${percent}%` : MISSING));
        // A short row is filled up, or its figures would stand under the wrong periods.
        return { ...row, value: shares && bars.map((_, column) => shares[column] ?? MISSING) };
      });
      return { bars, table };
    },
  });
  return (
    <QuotePage>
      {state === 'failed' ? <RequestFailedView refresh={reload} /> : <HoldingChart bars={data?.bars ?? []} />}
      {data?.table.map((row, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a label may stand under several holders
        <Holding key={place} row={row} />
      ))}
    </QuotePage>
  );
}

function Holding({ row: { key, value, highlight } }: { row: Partial<HoldingRow> }) {
  const styles = useStyles(sheet);
  const text = highlight === 'true' ? styles.strong : styles.plain;
  return (
    <View style={[styles.row, highlight === 'true' && styles.shaded, highlight === 'false' && styles.ruled]}>
      <Text style={[text, styles.label]}>{key}</Text>
      {value?.map((percent, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
        <Text key={column} style={[text, styles.value, value.length > 4 && styles.narrow]}>
          {percent}
        </Text>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { minHeight: 50, flexDirection: 'row', alignItems: 'center', paddingHorizontal: '5%' },
  shaded: { marginBottom: 10, backgroundColor: c.NEWS_BG },
  ruled: { borderBottomWidth: 0.5, borderColor: c.REPORT_PORTFOLIO_SEPERATOR },
  strong: { ...TYPE.smallStrong, color: c.DELETE_POPUP },
  plain: { ...TYPE.caption, color: c.INACTIVE_TAB_TEXT },
  label: { width: LABEL_WIDTH },
  value: { flex: 1, paddingRight: 8, textAlign: 'right' },
  narrow: { paddingRight: 4, fontSize: TYPE.caption.fontSize },
}));
