import { useCallback, useRef, useState } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useAsk } from '@/components/common/load/useAsk';
import { useWhileFocused } from '@/components/common/screen/focus';
import { notices } from '@/components/common/screen/notices';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { Caution } from '@/components/common/trading/Caution';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { type OrderOutcome, unknownResult } from '@/components/common/trading/result/OrderMsgScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { named, serverWrite } from '@/services/api/serverWrite';
import { goTo, useParams, useSetParams } from '@/services/navigation';
import { getEDISAuthorizationDetails } from '@/services/orders/edisCalls';
import { brokerageInfo, newOrder } from '@/services/orders/orderCalls';
import { cautionOf, type OrderForm } from '@/services/orders/orderForm';
import { type OrderResult, resultText } from '@/services/orders/orderRecords';
import { type OrderTicket, orderTicket } from '@/services/orders/orderTicket';
import { modifiableQty } from '@/services/orders/startForm';
import { tradeName } from '@/utils/orders';
import { symbolKey } from '@/utils/symbols';
import { EdisAuthentication } from './EdisAuthentication';
import { ChargesPage, OrderConfirmPopup } from './OrderConfirmPopup';
import type { Subject } from './useSubject';

/** This and the next are used for all eight order calls, which have the same lock. */
const PLACE_ORDER = serverWrite<object, OrderResult>(newOrder, {
  about: tradeName,
  doneText: resultText,
  changes: ['orders', 'funds', 'holdings'],
  blocksBack: true,
});

const MODIFY_ORDER = { ...PLACE_ORDER, about: (order: object) => `Modification of ${tradeName(order)}` };

/** The steps after a valid form: caution, authorisation of a sale, confirmation and the server's answer. */
export function usePlacement(entry: OrderEntry, subject: Subject) {
  const screen = useScreen();
  const { showAlertBox, showToastMessage } = screen;
  const { openPopUp } = useSheet();
  const { theme } = useTheme();
  const ask = useAsk();
  const { symbol, side, mode } = entry.current();
  // Only the same order could be placed twice.
  const id = `${symbolKey(symbol.streamInfo)} ${side}`;
  const write = mode === 'modify' ? MODIFY_ORDER : PLACE_ORDER;
  const { send, busy } = useWrite(write, { id, loader: false, on: subject.seen() });
  const [outcome, setOutcome] = useState<OrderOutcome>();

  /** Nothing of a confirmed order may change any more. The exchange may have filled a part of it since the first press. */
  const place = (form: OrderForm, toldAt?: number) => {
    const { call, data: seen } = orderTicket(form);
    const sent = send(
      subject.seen() ? async () => orderTicket(await subject.confirmed(form, toldAt)).data : seen,
      {
        seen,
        on: subject.seen(),
        via: call,
        shows: mode === 'squareOff' ? ['done', 'unknown', 'notRead'] : ['done', 'unknown'],
        onDone: ({ data }) => setOutcome(data),
        onFailure: ({ kind, reason, infoMsg }) => {
          setOutcome(kind === 'unknown' ? unknownResult(infoMsg) : undefined);
          if (mode === 'squareOff' && reason === 'notRead') offerUnread(form, tradeName(seen), infoMsg);
        },
      },
    );
    if (sent) setOutcome('waiting');
  };
  /** Nobody may be locked into a position by a list that doesn't load. Whoever is led away still learns the outcome. */
  const offerUnread = (form: OrderForm, order: string, outcome: string) => {
    const isTold = notices.tell({ text: named(order, outcome), shownBy: screen });
    const toldAt = performance.now();
    showAlertBox({
      text: `Your position could not be checked. It may have changed. ${order} anyway?`,
      button: form.side,
      decisive: true,
      isUnasked: true,
      dismissable: false,
      onCancel: isTold,
      onPress: () => {
        isTold();
        place(form, toldAt);
      },
    });
  };

  const tellNoCharges = (reason?: string) =>
    showToastMessage(reason || ALERT_MESSAGES.UNABLE_LOAD_DATA, TOAST_MSG_MODES.ERROR);

  const askCharges = async ({ order }: OrderTicket) => {
    const page = await ask(
      (call) =>
        call(brokerageInfo, {
          symObj: { symbolToken: order.symObj.symbolToken },
          orderAction: order.orderAction,
          orderType: order.orderType,
          Qty: order.orderQty,
          price: String(entry.quote().lastPrice ?? Number(order.price)),
          productType: order.productType,
          theme: theme === 'dark' ? 'D' : 'L',
        }),
      { onFailure: ({ message, infoMsg }) => tellNoCharges(message || infoMsg) },
    );
    if (page && !page.url) tellNoCharges();
    return page?.url;
  };

  const confirm = (form: OrderForm) => {
    const ticket = orderTicket(form);
    const preview = openPopUp(
      OrderConfirmPopup,
      {
        ticket,
        placeOrderConfirm: (): void => preview.closeThen(() => place(form)),
        callBrokerage: async () => {
          const url = await askCharges(ticket);
          if (!url) preview.close();
          else if (preview.isOpen())
            openPopUp(ChargesPage, { url }, { label: 'Applicable charges', list: true, maxHeight: '80%' });
        },
      },
      { label: 'Confirmation Preview' },
    );
  };

  const awaitsAuthorisation = useRef<OrderForm>(undefined);
  const { authorised } = useParams<typeof SCREEN_ID.ORDERPAD>();
  const setParams = useSetParams<typeof SCREEN_ID.ORDERPAD>();
  const confirmAuthorised = useLatest(() => {
    if (!authorised || !awaitsAuthorisation.current) return;
    setParams({ authorised: false });
    confirm(awaitsAuthorisation.current);
  });
  useWhileFocused(useCallback(() => confirmAuthorised.current(), []));

  const authorise = async (form: OrderForm, isStillWanted = () => true) => {
    const { order } = orderTicket(form);
    const sale = { symObj: order.symObj, qty: order.orderQty };
    const approved = (form.placed && modifiableQty(form.placed)) || 0;
    if (form.details?.isPOAUser === 'True' || form.side !== 'SELL' || Number(sale.qty) <= Number(approved))
      return confirm(form);

    const offer = await ask((call) =>
      call(getEDISAuthorizationDetails, {
        ...sale,
        productType: form.productType,
        modifyApprovedQty: approved,
      }),
    );
    if (!offer || !isStillWanted()) return;
    if (offer.isAuthRequired !== 'true') return confirm(form);
    awaitsAuthorisation.current = form;
    openPopUp(
      EdisAuthentication,
      { offer, onProceed: (all) => goTo(SCREEN_ID.EDIS_WEB, { sales: all ? 'all' : [sale] }) },
      { label: 'Authorize to sell stock' },
    );
  };

  const begin = async (form: OrderForm) => {
    const cautionMsg = cautionOf(form);
    if (cautionMsg === undefined) return authorise(form);
    const caution = openPopUp(
      Caution,
      { cautionMsg, onPressProceed: () => void (caution.isOpen() && authorise(form, caution.isOpen)) },
      { label: 'Caution' },
    );
  };

  return { begin, outcome, busy };
}
