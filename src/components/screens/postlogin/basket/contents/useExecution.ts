import { useRef, useState } from 'react';
import { useAsk } from '@/components/common/load/useAsk';
import type { ServerData } from '@/components/common/load/useServerData';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useInView } from '@/components/common/screen/useInView';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CallFailed } from '@/services/api/ask';
import { goBack } from '@/services/navigation';
import { validateEdis } from '../basketCalls';
import type { BasketSymbolsResponse, EdisValidationResponse } from '../basketRecords';
import { isSameBasket, whyNotExecuted } from '../basketRules';
import { EXECUTE_BASKET } from '../basketWrites';
import type { BasketOutcome } from './MsgScreen';

interface Checked {
  of: BasketSymbolsResponse;
  check: EdisValidationResponse;
  /** EXECUTE is disabled, because it would only get the same answer. */
  shut: boolean;
}

/** A refusal that lists unauthorised sales counts as an answer, any other as a failure. */
function listedSales(error: unknown): EdisValidationResponse {
  const refusal = error instanceof CallFailed ? error.failure : undefined;
  const check = refusal?.resp?.data as EdisValidationResponse | undefined;
  if (refusal?.infoID !== ERROR_INFOID.ERROR_MSG || !check?.symbolList) throw error;
  return { symbolList: check.symbolList, isEdisAuthorized: false };
}

/**
 * The steps from EXECUTE to the server's answer. The result of the authorisation check is kept until the next reply.
 */
export function useExecution(basketId: string, { data: reply, newest }: ServerData<BasketSymbolsResponse>) {
  const ask = useAsk();
  const { showToastMessage } = useScreen();
  const { send, busy } = useWrite(EXECUTE_BASKET, { id: basketId });
  const [checked, setChecked] = useState<Checked>();
  const [outcome, setOutcome] = useState<BasketOutcome>();
  const checking = useRef(false);
  const inView = useInView();
  // Nothing is placed for a client who leaves while the basket is still being checked.
  useBackKey(goBack);

  const isAuthorised = async (basket: BasketSymbolsResponse) => {
    if (basket.isPOAUser === true) return true;
    const check = await ask((call) =>
      call(validateEdis, { originatedFrom: 'web', orders: basket.basketSymbols }).catch(listedSales),
    );
    if (check) setChecked({ of: basket, check, shut: !check.isEdisAuthorized });
    return check?.isEdisAuthorized === true;
  };

  /** The orders as the client sees them. Undefined if another list is shown now, or none could be loaded. */
  const readAgain = async (seen: BasketSymbolsResponse) => {
    const now = await newest();
    if (now && isSameBasket(now.basketSymbols, seen.basketSymbols)) return now;
    showToastMessage(now ? ALERT_MESSAGES.ROW_CHANGED : ALERT_MESSAGES.ROW_NOT_READ, TOAST_MSG_MODES.ERROR);
    return undefined;
  };

  const execute = async () => {
    if (!reply || checking.current || busy || outcome) return;
    checking.current = true;
    const basket = await readAgain(reply);
    const mayGo = basket && (await isAuthorised(basket));
    checking.current = false;
    if (!mayGo || !inView.current) return;
    send(
      { orders: basket.basketSymbols },
      {
        shows: ['done', 'refused', 'unknown'],
        onDone: ({ data }) => setOutcome(data),
        onFailure: ({ kind, infoMsg }) => {
          if (kind === 'unknown') setOutcome({ unknown: infoMsg });
          else if (kind === 'refused') setOutcome({ status: infoMsg || ALERT_MESSAGES.STATUS_ERROR });
        },
      },
    );
  };
  const current = checked?.of === reply ? checked : undefined;
  return {
    execute,
    outcome,
    check: current?.check,
    whyShut: reply && current?.shut ? whyNotExecuted(reply.basketSymbols, current.check) : undefined,
    /** Enables EXECUTE again, for a client who could not remove the sale. */
    allowCheck: () => setChecked((last) => last && { ...last, shut: false }),
  };
}
