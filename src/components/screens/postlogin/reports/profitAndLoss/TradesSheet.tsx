import { type ComponentProps, memo } from 'react';
import { View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { ListStates } from '@/components/common/list/ListStates';
import { usePaging } from '@/components/common/list/usePaging';
import { useServerList } from '@/components/common/list/useServerList';
import { SheetHead } from '@/components/common/sheet/SheetHead';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { byCursor } from '@/services/api/byCursor';
import type { ServerCall } from '@/services/api/serverCall';
import { TYPE } from '@/utils/fonts';
import { Separator } from '../engine/ReportList';
import type { PLReportRow, PLTransactionPage, PLTransactionQuery, PLTransactionRow } from '../reportRecords';

/** The differences between realised and unrealised rows. */
export interface ProfitKind<Row> {
  label: string;
  profitOf(row: Row): string;
  figuresOf(row: Row): ComponentProps<typeof ValueGrid>['cells'];
  trades: ServerCall<PLTransactionQuery, PLTransactionPage>;
}

interface TradesSheetProps<Row> {
  row: Row;
  kind: ProfitKind<Row>;
  detailed: boolean;
}

const tradesOf = ({ reportList }: PLTransactionPage) => (reportList ?? []).filter(Boolean);

/** A sheet with a row's figures and its trades, loaded by pages. */
export function TradesSheet<Row extends PLReportRow>({ row, kind, detailed }: TradesSheetProps<Row>) {
  const styles = useStyles(sheet);
  const { transApiObj } = row;
  const trades = useServerList({
    query: transApiObj,
    ...byCursor({
      first: '',
      ask: ({ ask }, startIndex) => ask(kind.trades, { transApiObj, startIndex }),
      // An empty index would load the first page again.
      next: ({ nextIndex }) => (nextIndex === '' ? undefined : (nextIndex ?? undefined)),
      isEmpty: (page) => tradesOf(page).length === 0,
    }),
    rows: ({ page }) => tradesOf(page),
    // The list shows the failure itself.
    onFailure: () => {},
  });
  return (
    <>
      <SheetHead>
        <View style={styles.position}>
          <View style={styles.name}>
            <Text style={styles.symbol}>{row.symbol}</Text>
            {detailed && <Text style={styles.caption}>{row.symbolDetails}</Text>}
          </View>
          <Text style={styles.caption}>
            {`${kind.label}   `}
            <SignedText value={kind.profitOf(row)} style={TYPE.bodyStrong} />
          </Text>
        </View>
        <Separator />
        <ValueGrid cells={kind.figuresOf(row)} style={styles.figures} />
        <Text accessibilityRole="header" style={styles.title}>
          Transaction Details
        </Text>
        <View style={styles.trade}>
          <Text style={[styles.caption, styles.first]}>Date</Text>
          <Text style={[styles.caption, styles.centre]}>Type</Text>
          <Text style={[styles.caption, styles.right]}>Price</Text>
          <Text style={[styles.caption, styles.right]}>Qty</Text>
        </View>
        <Separator />
      </SheetHead>
      <FlatList
        tabIndex={0}
        data={trades.rows}
        renderItem={({ item }) => <Trade trade={item} />}
        ItemSeparatorComponent={Separator}
        ListEmptyComponent={
          <ListStates
            list={trades}
            failedHeight={0}
            empty={!trades.reply && <Text style={styles.empty}>No details available</Text>}
          />
        }
        {...usePaging(trades)}
      />
    </>
  );
}

const Trade = memo(function Trade({ trade }: { trade: PLTransactionRow }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.trade}>
      <Text style={[styles.cell, styles.first]}>{trade.date}</Text>
      <SignedText
        value={trade.type === 'BUY' ? 1 : -1}
        text={trade.type}
        style={[styles.cell, styles.centre]}
      />
      <Text style={[styles.cell, styles.right]}>{trade.price}</Text>
      <Text style={[styles.cell, styles.right]}>{trade.qty}</Text>
    </View>
  );
});

const sheet = themedStyles((c) => ({
  position: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: 12,
    rowGap: 4,
    paddingHorizontal: '5%',
    paddingBottom: 12,
  },
  name: { flexGrow: 1, flexShrink: 1, gap: 2 },
  symbol: { ...TYPE.bodyStrong, color: c.FA_HEADTXT },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
  figures: {
    paddingHorizontal: '5%',
    paddingVertical: 14,
    borderBottomWidth: 4,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
  },
  title: { paddingHorizontal: '5%', paddingTop: 14, ...TYPE.bodyStrong, color: c.FA_HEADTXT },
  trade: { flexDirection: 'row', paddingHorizontal: '5%', paddingVertical: 12 },
  cell: { ...TYPE.small, color: c.FA_HEADTXT },
  first: { flex: 1.2 },
  centre: { flex: 0.8, textAlign: 'center' },
  right: { flex: 1, textAlign: 'right' },
  empty: { padding: 48, textAlign: 'center', ...TYPE.small, color: c.FA_SUBTXT },
}));
