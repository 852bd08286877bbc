import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import type { PictureName } from '@/components/common/icons/pictures';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { openAlertForm } from '@/services/openAlertForm';
import { openOrderPad } from '@/services/openOrderPad';
import { openQuote } from '@/services/openQuote';
import { useAppSelector } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';
import type { PortfolioRecord } from '../portfolioRecords';
import { logRowEvent } from './logRowEvent';

interface ShortcutsProps {
  row: PortfolioRecord;
  onChart: (symbol: SymbolRecord) => void;
  onWatchlist: () => void;
}

export function Shortcuts({ row, onChart, onWatchlist }: ShortcutsProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const showGtcTab = useAppSelector((state) => state.loginStore.showGtcTab);
  const { symObj, orderAction, productType, showQuote, showChart, showAddWatchlist } = row;
  if (![showQuote, showChart, showAddWatchlist].includes('true')) return null;

  const shortcut = (label: string, picture: PictureName, act: () => void, event?: string) => (
    <Touchable
      style={styles.shortcut}
      onPress={() => {
        act();
        if (event) logRowEvent(event, row);
      }}
    >
      <Picture name={picture} size={22} />
      <Text style={styles.label}>{label}</Text>
    </Touchable>
  );
  const leavingFor = (open: (symbol: SymbolRecord) => void) => () => {
    closePopUp();
    open(symObj);
  };
  const createGtc = (symbolObj: SymbolRecord) =>
    openOrderPad({ mode: 'new', symbolObj, orderAction, productType, isGtcOrder: true });

  return (
    <ScrollView horizontal style={styles.strip} contentContainerStyle={styles.row}>
      {showGtcTab && Boolean(orderAction) && shortcut('Create GTC', 'CreateGtc', leavingFor(createGtc))}
      {showQuote === 'true' &&
        shortcut('Quote', 'PositionQuote', leavingFor(openQuote), ANALYTICS_IDS.PORTFOLIO_QUOTE)}
      {showChart === 'true' &&
        shortcut('Chart', 'PositionChart', leavingFor(onChart), ANALYTICS_IDS.PORTFOLIO_CHART)}
      {showAddWatchlist === 'true' &&
        shortcut('Add Watchlist', 'PositionAddWatchlist', onWatchlist, ANALYTICS_IDS.PORTFOLIO_ADD_WATCHLIST)}
      {shortcut('Add Alert', 'AddAlert', leavingFor(openAlertForm))}
    </ScrollView>
  );
}

const sheet = themedStyles((c) => ({
  strip: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  row: { flexGrow: 1, justifyContent: 'space-around', paddingHorizontal: 10 },
  shortcut: { minWidth: 44, alignItems: 'center', gap: 4, paddingHorizontal: 6, paddingVertical: 14 },
  label: { ...TYPE.caption, color: c.POPUP_TEXT },
}));
