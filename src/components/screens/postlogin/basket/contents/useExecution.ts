import { useRef, useState } from 'react';
import { useAsk } from '@/components/common/load/useAsk';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useWrite } from '@/components/common/screen/useWrite';
import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CallFailed } from '@/services/api/ask';
import { goBack } from '@/services/navigation';
import { validateEdis } from '../basketCalls';
import type { BasketSymbolsResponse, EdisValidationResponse } from '../basketRecords';
import { whyNotExecuted } from '../basketRules';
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
export function useExecution(reply: BasketSymbolsResponse | undefined) {
  const ask = useAsk();
  const { send, busy } = useWrite(EXECUTE_BASKET);
  const [checked, setChecked] = useState<Checked>();
  const [outcome, setOutcome] = useState<BasketOutcome>();
  const checking = useRef(false);
  useBackKey(() => checking.current || goBack());

  const isAuthorised = async (basket: BasketSymbolsResponse) => {
    checking.current = true;
    const check = await ask((call) =>
      call(validateEdis, { originatedFrom: 'web', orders: basket.basketSymbols }).catch(listedSales),
    );
    checking.current = false;
    if (check) setChecked({ of: basket, check, shut: !check.isEdisAuthorized });
    return check?.isEdisAuthorized === true;
  };

  const execute = async () => {
    if (!reply || checking.current || busy || outcome) return;
    if (reply.isPOAUser !== true && !(await isAuthorised(reply))) return;
    send(
      { orders: reply.basketSymbols },
      {
        shows: ['done', 'refused', 'unknown'],
        // A reply that doesn't say whether it worked is as good as none.
        onDone: ({ data }) => setOutcome(data.action ? data : 'unknown'),
        onFailure: ({ kind, infoMsg }) => {
          if (kind === 'unknown') setOutcome('unknown');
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
