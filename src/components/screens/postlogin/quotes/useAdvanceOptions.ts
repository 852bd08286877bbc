import { usePrices } from '@/components/common/live/usePrices';
import { useAsk } from '@/components/common/load/useAsk';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { openAlertForm } from '@/services/openAlertForm';
import { openOrderPad } from '@/services/openOrderPad';
import { validateSymbols } from '@/services/watchlists/watchlistCalls';
import { isSet } from '@/utils/flags';
import { type AdvanceOption, AdvanceOptionPopup } from './AdvanceOptionPopup';
import type { ShownQuote } from './shownQuote';

/** Returns the function that opens the sheet with more actions for the symbol. */
export function useAdvanceOptions({ symbol, listing }: ShownQuote): () => void {
  const { showAlertBox } = useScreen();
  const { openPopUp } = useSheet();
  const ask = useAsk();
  const { withPrices } = usePrices();

  const createGtt = () => {
    const sellsOnly = listing.orderAction?.includes('SELL') && !listing.orderAction.includes('BUY');
    openOrderPad({
      mode: 'new',
      symbolObj: withPrices(symbol),
      orderAction: sellsOnly ? 'SELL' : 'BUY',
      productType: 'DELIVERY',
      isGtcOrder: true,
    });
  };
  const createSip = async () => {
    const check = await ask((call) => call(validateSymbols, { symObj: { symbolToken: symbol.symbolToken } }));
    if (isSet(check?.status)) goTo(SCREEN_ID.ESIP_ORDERPAD, { symObj: symbol, orderMode: 'NEW' });
    else if (check) showAlertBox({ text: check.symbolDetails, button: 'OK', cancel: '' });
  };
  const addAlert = () => openAlertForm(withPrices(symbol));
  const compareWithPeer = () => goTo(SCREEN_ID.BASE_PEER_COMPARISON, { symbol });

  const options: (AdvanceOption | false)[] = [
    isSet(listing.GTD) && { icon: 'GttQuote', label: 'Create GTT', onPress: createGtt },
    isSet(listing.SIP) && { icon: 'SipQuote', label: 'Create SIPs', onPress: createSip },
    { icon: 'AddAlertQuote', label: 'Add Alert', onPress: addAlert },
    isSet(listing.showPeerComp) && {
      icon: 'PeerQuote',
      label: 'Compare with Peer',
      onPress: compareWithPeer,
    },
  ];
  return () =>
    openPopUp(
      AdvanceOptionPopup,
      { options: options.filter((option) => !!option) },
      { label: 'Advance Options' },
    );
}
