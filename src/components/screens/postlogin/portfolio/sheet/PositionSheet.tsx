import { useState } from 'react';
import { View } from 'react-native';
import { useRow } from '@/components/common/load/useRow';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ConvertForm } from '@/components/common/trading/convert/ConvertForm';
import { WatchlistChoice } from '@/components/common/trading/WatchlistChoice';
import { SignedText } from '@/components/common/values/SignedText';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { closingQty } from '@/services/orders/startForm';
import { removeComma } from '@/utils/numbers';
import type { SymbolRecord } from '@/utils/symbols';
import type { KnownPositions } from '../knownPositions';
import { PositionCard } from '../PositionCard';
import type { PositionRecord } from '../portfolioRecords';
import { dealsOf, type RowKind } from '../positionRules';
import { OrderButtons } from './OrderButtons';
import { Shortcuts } from './Shortcuts';

interface PositionSheetProps {
  row: PositionRecord;
  kind: RowKind;
  known: KnownPositions;
  onChart: (symbol: SymbolRecord) => void;
}

export function PositionSheet({ row: opened, kind, known, onChart }: PositionSheetProps) {
  const styles = useStyles(sheet);
  const { row, state } = useRow(known, opened);
  const [choosesWatchlist, setChoosesWatchlist] = useState(false);
  // The form keeps the position for which it was opened.
  const [converted, setConverted] = useState<PositionRecord>();

  if (choosesWatchlist) return <WatchlistChoice symbol={row.symObj} />;
  if (converted)
    return (
      <ConvertForm
        targets={converted.convertProductTypes ?? []}
        subject={{
          symObj: converted.symObj,
          orderAction: converted.orderAction,
          orderQty: closingQty(converted, 'Qty'),
          existingProductType: converted.productType,
          isBracketOrder: 'false',
        }}
        on={known.seen(converted)}
      />
    );
  return (
    <>
      <View style={styles.details}>
        <PositionCard row={row} kind={kind} product={row.productType} />
        <View style={styles.line} />
        {row.mtfIncluded === 'true' && (
          <ValueGrid
            style={styles.band}
            cells={[
              { label: 'Normal Qty', value: row.dispNrmlQty },
              { label: 'MTF Qty', value: row.dispMtfQty },
              { label: 'Total Qty', value: row.Qty },
            ]}
          />
        )}
        <ValueGrid cells={kind === 'holding' ? holdingCells(row) : positionCells(row)} />
        <OrderButtons
          row={row}
          offered={dealsOf(opened, kind)}
          kind={kind}
          known={known}
          state={state}
          onConvert={() => setConverted(row)}
        />
      </View>
      <Shortcuts row={row} onChart={onChart} onWatchlist={() => setChoosesWatchlist(true)} />
    </>
  );
}

const holdingCells = (row: PositionRecord) => [
  { label: 'Market Value', value: row.marketValue },
  { label: 'Invest Value', value: row.openValue },
  { label: 'Day P&L', value: <SignedText value={row.dayPnL ?? '--'} /> },
];

function positionCells(row: PositionRecord) {
  const isCarried = Boolean(removeComma(String(row.bodQty)));
  return [
    isCarried && { label: 'BOD Qty', value: row.bodQty },
    isCarried && { label: 'BOD Rate', value: row.bodRate },
    isCarried && { label: 'BOD Value', value: row.bodValue },
    { label: 'Buy Qty', value: row.buyQty },
    { label: 'Buy Avg', value: row.buyAvg },
    { label: 'Buy Value', value: row.buyValue },
    { label: 'Sell Qty', value: row.sellQty },
    { label: 'Sell Avg', value: row.sellAvg },
    { label: 'Sell Value', value: row.sellValue },
    { label: 'Market Value', value: row.marketValue },
    { label: 'Open Value', value: row.openValue },
  ];
}

const sheet = themedStyles((c) => ({
  details: { gap: 16, paddingHorizontal: 20, paddingBottom: 16 },
  line: { height: 1, backgroundColor: c.SEPERATOR_LINE },
  band: { marginHorizontal: -20, paddingHorizontal: 20, paddingVertical: 10, backgroundColor: c.MINE_SHAFT },
}));
