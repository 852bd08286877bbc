import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { isOpenTo, type RowState } from '@/services/api/KnownRows';
import { openOrderPad } from '@/services/openOrderPad';
import type { KnownPositions } from '../knownPositions';
import type { PositionRecord } from '../portfolioRecords';
import { type Deal, dealsOf, type RowKind, squareOff } from '../positionRules';
import { logRowEvent } from './logRowEvent';

interface OrderButtonsProps {
  row: PositionRecord;
  kind: RowKind;
  known: KnownPositions;
  /**
   * The actions when the sheet was opened. Those that aren't possible any more are disabled and not removed, so that
   * no button moves.
   */
  offered: ReturnType<typeof dealsOf>;
  state: RowState;
  onConvert: () => void;
}

export function OrderButtons({ row, kind, known, offered, state, onConvert }: OrderButtonsProps) {
  const { closePopUp } = useSheet();
  const { more, deals } = dealsOf(row, kind);
  const { symObj, orderAction, Qty: quantity, productType } = row;

  const tradeMore = () => {
    closePopUp();
    openOrderPad({ mode: 'new', symbolObj: symObj, orderAction, productType });
    logRowEvent(ANALYTICS_IDS.REPORTS_QUOTE, row, { orderAction, quantity, productType });
  };
  const start = (deal: Deal) => {
    if (deal === 'CONVERT') {
      onConvert();
      logRowEvent(ANALYTICS_IDS.PORTFOLIO_CONVERT, row, { orderAction, quantity });
      return;
    }
    const mtfOnly = deal === 'MTF SQUARE OFF';
    closePopUp();
    openOrderPad({ ...squareOff(row, kind, mtfOnly), on: known.seen(row) });
    if (!mtfOnly) logRowEvent(ANALYTICS_IDS.PORTFOLIO_SQUAREOFF, row, { orderAction, quantity, productType });
  };

  if (!offered.more && offered.deals.length === 0) return null;
  const oneLine = kind === 'holding' && offered.deals.length === 1;
  return (
    <View style={styles.buttons}>
      {offered.more && (
        <Button
          label={offered.more}
          tone={offered.more === 'SELL MORE' ? 'sell' : 'buy'}
          disabled={!isOpenTo(false, state) || more !== offered.more}
          style={oneLine ? styles.half : styles.whole}
          onPress={tradeMore}
        />
      )}
      {offered.deals.map((deal) => (
        <Button
          key={deal}
          label={deal}
          tone={deal === 'CONVERT' ? undefined : 'sell'}
          outlined={!oneLine}
          disabled={!isOpenTo(deal === 'CONVERT', state) || !deals.includes(deal)}
          style={styles.half}
          onPress={() => start(deal)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 4 },
  whole: { width: '100%' },
  half: { flexGrow: 1, minWidth: '45%', paddingHorizontal: 6 },
});
