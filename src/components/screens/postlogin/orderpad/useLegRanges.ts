import { useEffect, useRef } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useAsk } from '@/components/common/load/useAsk';
import { useScreen } from '@/components/common/screen/useScreen';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import type { CallGroup } from '@/services/api/CallGroup';
import type { RequestFailure } from '@/services/api/placeRequest';
import { goBack } from '@/services/navigation';
import { chooseTab } from '@/services/orders/formChoices';
import { advanceOrderPadDetails, coverOrderDetails, coverOrderRanges } from '@/services/orders/orderCalls';
import {
  currentRanges,
  isForPrice,
  kindOf,
  type OrderForm,
  offeredTabs,
  rangeKey,
} from '@/services/orders/orderForm';
import { productTypeText } from '@/utils/orders';
import { rmvStreamingFields } from '@/utils/symbols';

export interface LegRanges {
  /** Loads them again, since the market has moved. */
  renew(): void;
  /** Resolves to whether the form has its ranges now. If not, the client has been shown why. */
  askAtPress(options: { withLegs: boolean }): Promise<boolean>;
}

interface RangesRequest {
  /** Also sends the stop-loss, so that the server checks it. */
  withLegs?: boolean;
  loader?: boolean;
  pressed?: boolean;
}

const PRICE_REFUSED = 'BRACKET ORDER NOT ALLOWED FOR THIS PRICE';

async function loadRanges(ask: CallGroup['ask'], form: OrderForm, withLegs: boolean | undefined) {
  const subject = {
    symObj: rmvStreamingFields(form.symbol),
    productType: productTypeText(form.productType),
    orderAction: form.side,
  };
  const prices = { price: form.values.price || '0', slPrice: '', slTrigPrice: '' };
  if (kindOf(form) === 'BRACKET') {
    const legs = withLegs && { slPrice: form.values.slPrice, slTrigPrice: form.values.bracketTrigger };
    return {
      bracket: await ask(advanceOrderPadDetails, { ...subject, bracketOrderDetails: { ...prices, ...legs } }),
    };
  }
  if (!form.ranges) await ask(coverOrderDetails, { ...subject, price: prices.price });
  const askCover = () => ask(coverOrderRanges, { ...subject, coverOrderDetails: prices });
  const cover = await askCover();
  return { cover: isForPrice(cover, form) ? cover : await askCover() };
}

/** Loads the allowed ranges for the legs of a bracket or cover order whenever its side or price changes. */
export function useLegRanges(form: OrderForm, typing: boolean, entry: OrderEntry): LegRanges {
  const { showAlertBox, showToastMessage, onFailureResp } = useScreen();
  const ask = useAsk();
  const underWay = useRef<{ key: string; pressed?: boolean }>(undefined);

  const leaveRefusedKind = () => {
    const [first] = offeredTabs(entry.current()).filter((tab) => tab !== entry.current().tab);
    if (first) entry.choose((now, quote) => chooseTab(now, first, quote));
    else goBack();
  };
  const tell = (failure: RequestFailure, pressed: boolean | undefined) => {
    const { infoID, infoMsg = '' } = failure;
    if (infoID !== ERROR_INFOID.ERROR_MSG) onFailureResp(failure);
    else if (infoMsg.trim().toUpperCase() !== PRICE_REFUSED)
      showAlertBox({
        text: infoMsg,
        button: 'OK',
        cancel: '',
        dismissable: false,
        onPress: leaveRefusedKind,
      });
    else if (pressed) showToastMessage(infoMsg, TOAST_MSG_MODES.ERROR);
  };

  const request = async (options: RangesRequest): Promise<boolean> => {
    const { withLegs, loader = false, pressed } = options;
    const asked = entry.current();
    const key = rangeKey(asked);
    if (!key || (!pressed && (underWay.current?.pressed || underWay.current?.key === key))) return false;
    const question = { key, pressed };
    const isStillAsked = () => rangeKey(entry.current()) === key;
    underWay.current = question;
    const ranges = await ask((call) => loadRanges(call, asked, withLegs), {
      loader,
      onFailure: (failure) => (pressed || isStillAsked()) && tell(failure, pressed),
    });
    if (underWay.current === question) underWay.current = undefined;
    if (!ranges) return false;
    // The first price of a market order may have arrived meanwhile.
    if (!isStillAsked()) return pressed ? request(options) : false;
    entry.take((now) => ({ ...now, ranges: { key, ...ranges } }));
    return true;
  };

  const askedFor = useRef<string>(undefined);
  const follow = useLatest(() => {
    if (currentRanges(form)) return;
    // The first request includes the legs of an order that is modified or repeated.
    const options = { withLegs: askedFor.current === undefined, loader: askedFor.current !== form.tab };
    askedFor.current = form.tab;
    void request(options);
  });
  const key = typing ? undefined : rangeKey(form);
  useEffect(() => {
    if (key) follow.current();
  }, [key]);

  return {
    renew: () => void request({}),
    askAtPress: ({ withLegs }) => request({ withLegs, loader: true, pressed: true }),
  };
}
