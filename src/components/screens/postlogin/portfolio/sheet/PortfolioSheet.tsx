import { View } from 'react-native';
import { GoneNote } from '@/components/common/list/GoneNote';
import { useRow } from '@/components/common/load/useRow';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ConvertForm } from '@/components/common/trading/convert/ConvertForm';
import { WatchlistChoice } from '@/components/common/trading/WatchlistChoice';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import type { SymbolRecord } from '@/utils/symbols';
import { PortfolioCard } from '../PortfolioCard';
import type { PortfolioRecord } from '../portfolioRecords';
import type { RowKind } from '../rowKinds';
import { OrderButtons } from './OrderButtons';
import { Shortcuts } from './Shortcuts';

interface PortfolioSheetProps<Row> {
  row: Row;
  kind: RowKind<Row>;
  onChart: (symbol: SymbolRecord) => void;
}

/** A position or holding with all its figures, and what can be done with it. */
export function PortfolioSheet<Row extends PortfolioRecord>(props: PortfolioSheetProps<Row>) {
  const { row: opened, kind, onChart } = props;
  const styles = useStyles(sheet);
  const { row, state } = useRow(kind.known, opened);
  const { openPopUp } = useSheet();
  const actionsOf = (copy: Row) => kind.actionsOf(copy, kind.known.seen(copy));

  return (
    <>
      <View style={styles.details}>
        <PortfolioCard row={{ ...row, dispProductType: row.productType }} kind={kind} />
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
        <ValueGrid cells={kind.cellsOf(row)} />
        <GoneNote isGone={state === 'gone'} />
        <OrderButtons
          row={row}
          actions={actionsOf(row)}
          offered={actionsOf(opened)}
          state={state}
          onConvert={(conversion) => openPopUp(ConvertForm, conversion, { label: 'Convert product type' })}
        />
      </View>
      <Shortcuts
        row={row}
        onChart={onChart}
        onWatchlist={() => openPopUp(WatchlistChoice, { symbol: row.symObj }, { label: 'Select Watchlist' })}
      />
    </>
  );
}

const sheet = themedStyles((c) => ({
  details: { gap: 16, paddingHorizontal: 20, paddingBottom: 16 },
  line: { height: 1, backgroundColor: c.SEPERATOR_LINE },
  band: { marginHorizontal: -20, paddingHorizontal: 20, paddingVertical: 10, backgroundColor: c.MINE_SHAFT },
}));
