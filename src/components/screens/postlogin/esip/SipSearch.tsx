import { useAsk } from '@/components/common/load/useAsk';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { SymbolPicker } from '@/components/common/symbolSearch/SymbolPicker';
import { ORDER_PAD_MODE, TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import type { RequestFailure } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import type { RecentSymbols } from '@/services/recentSymbols';
import { validateSymbols } from '@/services/watchlists/watchlistCalls';
import { recentSearchUpdate } from '@/store/esipStore';
import { isSet } from '@/utils/flags';
import type { SymbolRecord } from '@/utils/symbols';

const SIP_RECENTS: RecentSymbols = {
  read: ({ esipStore }) => esipStore.recentSearchSip,
  update: recentSearchUpdate,
  field: 'RECENT_SYMBOLS_ESIP',
};

const isOnStockExchange = ({ exch }: SymbolRecord) => exch === 'NSE' || exch === 'BSE';

/** Picks the stock for a new SIP, and checks whether SIPs are allowed for it. */
function SipSearch() {
  const { showAlertBox, showToastMessage } = useScreen();
  const ask = useAsk();

  // `onFailureResp` ignores some failures, and the tap would seem to have no effect.
  const onFailure = ({ kind, infoMsg }: RequestFailure) =>
    showToastMessage(
      kind === 'network' ? ALERT_MESSAGES.NETWORK_ERROR_2 : infoMsg || ALERT_MESSAGES.UNABLE_LOAD_DATA,
      TOAST_MSG_MODES.ERROR,
    );

  const validate = async (symObj: SymbolRecord) => {
    const { symbolToken } = symObj;
    const verdict = await ask((call) => call(validateSymbols, { symObj: { symbolToken } }), { onFailure });
    if (!verdict) return;
    if (isSet(verdict.status)) goTo(SCREEN_ID.ESIP_ORDERPAD, { symObj, orderMode: ORDER_PAD_MODE.NEW });
    else showAlertBox({ text: 'SIP ORDER not allowed for this script', button: 'OK', cancel: '' });
  };

  return (
    <SymbolPicker
      placeholder="Search for stocks"
      recents={SIP_RECENTS}
      offers={isOnStockExchange}
      detailsOf={({ compName }) => compName}
      onPick={validate}
    />
  );
}

export const SipSearchScreen = screen(SipSearch);
