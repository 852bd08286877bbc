import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { openOrderPad } from '@/services/openOrderPad';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';
import { eventNames } from '@/utils/symbols';
import { SignedFigure } from '../engine/SignedFigure';
import type { HoldingsReportRow } from '../reportRecords';

/** A sheet with all figures of a holding, and buttons for its quote and for orders. */
export function HoldingSheet({ row }: { row: HoldingsReportRow }) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const { symObj, dayPnLChangePercent, changePercent } = row;

  const leaveFor = (open: () => void, event: string) => () => {
    closePopUp();
    open();
    logAnalyticsEvent(event, eventNames(symObj));
  };
  const quote = leaveFor(() => openQuote(symObj), ANALYTICS_IDS.REPORTS_QUOTE);
  const order = (orderAction: OrderAction) => () =>
    openOrderPad({ mode: 'new', symbolObj: symObj, orderAction });
  const buy = leaveFor(order('BUY'), ANALYTICS_IDS.REPORTS_BUY);
  const sell = leaveFor(order('SELL'), ANALYTICS_IDS.REPORTS_SELL);

  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.symbol}>
          {symObj.symbol}
        </Text>
        <Text style={styles.caption}>
          {'Market Value  '}
          <Text style={styles.marketValue}>{row.marketValue}</Text>
        </Text>
      </View>
      <ValueGrid
        style={[styles.figures, styles.today]}
        cells={[
          {
            label: 'Total QTY',
            lines: row.hasUnSettledQty === 'true' ? 2 : 1,
            value: <TotalQuantity row={row} separator={'\n'} />,
          },
          {
            label: "Day's P&L",
            lines: 2,
            value: (
              <SignedFigure figure={row.dayPnL} percent={dayPnLChangePercent} sign={dayPnLChangePercent} />
            ),
          },
          {
            label: 'LTP',
            lines: 2,
            value: (
              <SignedFigure
                figure={row.ltp}
                change={row.change}
                percent={changePercent}
                sign={changePercent}
              />
            ),
          },
        ]}
      />
      <ValueGrid
        style={styles.figures}
        cells={[
          { label: 'Net QTY', value: row.netQty },
          { label: 'Buy Avg', value: row.buyAvg },
          { label: 'Invest Value', value: row.investmentValue },
          {
            label: 'Unrealised P&L',
            value: <SignedText value={row.unRealisedPnL} style={TYPE.smallStrong} />,
          },
          { label: 'Market Cap', value: row.marketCap },
        ]}
      />
      <View style={styles.buttons}>
        <Button outlined label="QUOTE" style={styles.button} onPress={quote} />
        <Button outlined label="BUY" tone="buy" style={styles.button} onPress={buy} />
        <Button outlined label="SELL" tone="sell" style={styles.button} onPress={sell} />
      </View>
    </>
  );
}

export function TotalQuantity({ row, separator }: { row: HoldingsReportRow; separator: string }) {
  const styles = useStyles(sheet);
  return (
    <Text>
      {row.totalQty}
      {row.hasUnSettledQty === 'true' && row.unsettledQty && (
        <Text style={styles.unsettled}>{`${separator}${row.unsettledQty} UNSETTLED`}</Text>
      )}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 12, paddingHorizontal: '5%' },
  symbol: { flex: 1, ...TYPE.bodyStrong, color: c.FA_HEADTXT },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
  marketValue: { ...TYPE.bodyStrong, color: c.FA_HEADTXT },
  figures: { paddingHorizontal: '5%', paddingVertical: 16 },
  today: { borderBottomWidth: 4, borderColor: c.REPORT_PORTFOLIO_SEPERATOR },
  unsettled: { ...TYPE.caption, color: c.RED_TEXT },
  buttons: { flexDirection: 'row', gap: 12, paddingHorizontal: '5%', paddingVertical: 8 },
  button: { flex: 1, paddingHorizontal: 6 },
}));
