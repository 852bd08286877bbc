import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { useSheet } from '@/components/common/sheet/useSheet';
import type { ConvertFormProps } from '@/components/common/trading/convert/ConvertForm';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { isOpenTo, type RowState } from '@/services/api/KnownRows';
import { openOrderPad } from '@/services/openOrderPad';
import type { SquareOffDraft } from '@/utils/orders';
import type { PortfolioRecord } from '../portfolioRecords';
import type { RowActions } from '../rowActions';
import { logRowEvent } from './logRowEvent';

interface OrderButtonsProps {
  row: PortfolioRecord;
  actions: RowActions;
  /**
   * The actions when the sheet was opened. Those that aren't possible any more are disabled and not removed, so that
   * no button moves.
   */
  offered: RowActions;
  state: RowState;
  onConvert: (conversion: ConvertFormProps) => void;
}

export function OrderButtons({ row, actions, offered, state, onConvert }: OrderButtonsProps) {
  const { closePopUp } = useSheet();
  const { more, squareOffs, conversion } = actions;
  const { symObj, orderAction, Qty: quantity, productType } = row;

  const tradeMore = () => {
    closePopUp();
    openOrderPad({ mode: 'new', symbolObj: symObj, orderAction, productType });
    logRowEvent(ANALYTICS_IDS.REPORTS_QUOTE, row, { orderAction, quantity, productType });
  };
  const squareOff = (draft: SquareOffDraft) => {
    closePopUp();
    openOrderPad(draft);
    if (!draft.mtfProductType)
      logRowEvent(ANALYTICS_IDS.PORTFOLIO_SQUAREOFF, row, { orderAction, quantity, productType });
  };
  const convert = (form: ConvertFormProps) => {
    onConvert(form);
    logRowEvent(ANALYTICS_IDS.PORTFOLIO_CONVERT, row, { orderAction, quantity });
  };

  const labels = Object.keys(offered.squareOffs);
  if (!offered.more && labels.length === 0 && !offered.conversion) return null;
  return (
    <View style={styles.buttons}>
      {offered.more && (
        <Button
          label={offered.more}
          tone={offered.more === 'SELL MORE' ? 'sell' : 'buy'}
          disabled={!isOpenTo('nothing', state) || more !== offered.more}
          style={offered.inOneLine ? styles.half : styles.whole}
          onPress={tradeMore}
        />
      )}
      {labels.map((label) => {
        const draft = squareOffs[label];
        return (
          <Button
            key={label}
            label={label}
            tone="sell"
            outlined={!offered.inOneLine}
            disabled={!isOpenTo('once', state) || !draft}
            style={styles.half}
            onPress={() => draft && squareOff(draft)}
          />
        );
      })}
      {offered.conversion && (
        <Button
          label="CONVERT"
          outlined
          disabled={!isOpenTo('figures', state) || !conversion}
          style={styles.half}
          onPress={() => conversion && convert(conversion)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 4 },
  whole: { width: '100%' },
  half: { flexGrow: 1, minWidth: '45%', paddingHorizontal: 6 },
});
