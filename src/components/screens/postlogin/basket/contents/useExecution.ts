import { useState } from 'react';
import type { ServerData } from '@/components/common/load/useServerData';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useWrite } from '@/components/common/screen/useWrite';
import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { ask, CallFailed } from '@/services/api/ask';
import { NotSent } from '@/services/api/serverWrite';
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
  const { send } = useWrite(EXECUTE_BASKET, { id: basketId, loader: false });
  const [checked, setChecked] = useState<Checked>();
  const [outcome, setOutcome] = useState<BasketOutcome>();
  useBackKey(goBack);

  const isAuthorised = async (basket: BasketSymbolsResponse) => {
    if (basket.isPOAUser === true) return true;
    const sales = { originatedFrom: 'web', orders: basket.basketSymbols } as const;
    const check = await ask(validateEdis, sales).catch(listedSales);
    setChecked({ of: basket, check, shut: !check.isEdisAuthorized });
    return check.isEdisAuthorized;
  };
  /** The orders as the client has seen them. */
  const confirmed = async (seen: BasketSymbolsResponse) => {
    const basket = await newest();
    if (!basket) throw new NotSent('notRead');
    if (!isSameBasket(basket.basketSymbols, seen.basketSymbols)) throw new NotSent('changed');
    if ((await isAuthorised(basket)) !== true) throw new NotSent('notAuthorised');
    return { orders: basket.basketSymbols };
  };

  const execute = () => {
    if (!reply) return;
    const sent = send(() => confirmed(reply), {
      seen: { orders: reply.basketSymbols },
      shows: ['done', 'refused', 'unknown', 'notAuthorised'],
      onDone: ({ data }) => setOutcome(data),
      onFailure: ({ kind, infoMsg }) => {
        if (kind === 'unknown') setOutcome({ unknown: infoMsg });
        else setOutcome(kind === 'refused' ? { status: infoMsg || ALERT_MESSAGES.STATUS_ERROR } : undefined);
      },
    });
    if (sent) setOutcome('waiting');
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
