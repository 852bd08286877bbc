import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { useOrderOutcome } from '@/components/common/trading/result/useOrderOutcome';
import { serverWrite } from '@/services/api/serverWrite';
import { serverNow } from '@/services/serverToday';
import type { SeenRow } from '@/utils/seenRow';
import { EsipOrderData, ModifyOrder } from '../sipCalls';
import { confirmationTime } from '../sipDates';
import type { EsipOrderRequest } from '../sipRecords';
import { SipConfirmation } from './SipConfirmation';

/** Also used for modifications, which have the same lock. */
const PLACE_SIP = serverWrite(EsipOrderData, {
  doneText: ({ status, orderDetails }) => `${status}. ${orderDetails}`,
  changes: ['sips'],
  blocksBack: true,
});

/** The steps after a valid form: confirmation and the server's answer. */
export function useSipPlacement(on: SeenRow | undefined) {
  const { openPopUp } = useSheet();
  const { send, busy } = useWrite(PLACE_SIP, { loader: false, on });
  const { outcome, setOutcome } = useOrderOutcome(busy);

  const place = (request: EsipOrderRequest) => {
    const sent = send(request, {
      via: 'sipId' in request ? ModifyOrder : EsipOrderData,
      shows: ['done', 'unknown'],
      onDone: ({ data }) => setOutcome(data),
      onFailure: ({ kind }) => setOutcome(kind === 'unknown' ? 'unknown' : undefined),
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

  return { confirm, outcome };
}
