import { useState } from 'react';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { type OrderOutcome, unknownResult } from '@/components/common/trading/result/OrderMsgScreen';
import { serverWrite } from '@/services/api/serverWrite';
import { resultText } from '@/services/orders/orderRecords';
import { serverNow } from '@/services/serverToday';
import type { SeenRow } from '@/utils/seenRow';
import { type SymbolRecord, symbolKey } from '@/utils/symbols';
import { EsipOrderData, ModifyOrder } from '../sipCalls';
import { confirmationTime } from '../sipDates';
import type { EsipOrderRequest } from '../sipRecords';
import { SipConfirmation } from './SipConfirmation';

/** Also used for modifications, which have the same lock. */
const PLACE_SIP = serverWrite(EsipOrderData, {
  about: ({ symObj, ...request }) =>
    `${'sipId' in request ? 'Modification of your' : 'New'} SIP in ${symObj.symbol}`,
  doneText: resultText,
  changes: ['sips'],
  blocksBack: true,
});

/** The steps after a valid form: confirmation and the server's answer. */
export function useSipPlacement(symbol: SymbolRecord, on: SeenRow | undefined) {
  const { openPopUp } = useSheet();
  const { send, busy } = useWrite(PLACE_SIP, { id: symbolKey(symbol.streamInfo), loader: false, on });
  const [outcome, setOutcome] = useState<OrderOutcome>();

  const place = (request: EsipOrderRequest) => {
    const sent = send(request, {
      via: 'sipId' in request ? ModifyOrder : EsipOrderData,
      shows: ['done', 'unknown'],
      onDone: ({ data }) => setOutcome(data),
      onFailure: ({ kind, infoMsg }) => setOutcome(kind === 'unknown' ? unknownResult(infoMsg) : undefined),
    });
    if (sent) setOutcome('waiting');
  };

  const confirm = (request: EsipOrderRequest) => {
    const placeOrder = (): void => preview.closeThen(() => place(request));
    const preview = openPopUp(
      SipConfirmation,
      { request, currentDate: confirmationTime(serverNow()), placeOrder },
      { label: 'Confirm SIP' },
    );
  };

  return { confirm, outcome, busy };
}
