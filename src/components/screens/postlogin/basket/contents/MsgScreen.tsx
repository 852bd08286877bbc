import { unknownResult } from '@/components/common/trading/result/OrderMsgScreen';
import { ResultButton, ResultPage, TimedButton } from '@/components/common/trading/result/ResultPage';
import { CONSTANT_VALUES } from '@/constants/values';
import { openOrderBook } from '@/services/openOrderBook';
import type { BasketOrderResult } from '../basketRecords';
import { submittedText } from '../basketRules';

/** A refusal has only its `status`. */
export type BasketOutcome = 'waiting' | Partial<BasketOrderResult> | { unknown: string };

const LABEL = 'VIEW ORDERBOOK';
const RESULT_STAYS = 3000;

/** The result of a basket's execution. An unknown one is shown until the client closes it. */
export function MsgScreen({ outcome }: { outcome: BasketOutcome | undefined }) {
  if (outcome === undefined || outcome === 'waiting')
    return <ResultPage visible={outcome !== undefined} mark="Loader_Gif" waits />;
  if ('unknown' in outcome)
    return (
      <ResultPage
        visible
        slides
        mark="Wait"
        title={unknownResult(outcome.unknown).status}
        message={outcome.unknown}
      >
        <ResultButton label={LABEL} onPress={openOrderBook} />
      </ResultPage>
    );
  const mark = outcome.action === CONSTANT_VALUES.OK_TXT ? 'Success_Gif' : 'Wait';
  return (
    <ResultPage visible slides mark={mark} title={outcome.status} message={submittedText(outcome)}>
      <TimedButton label={LABEL} duration={RESULT_STAYS} onPress={openOrderBook} />
    </ResultPage>
  );
}
