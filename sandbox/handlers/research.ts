import { answer } from '@sandbox/answer';
import { priceText } from '@sandbox/books/money';
import { futureOf, optionOf, shareOf } from '@sandbox/books/sample/listed';
import { DAY, dayText } from '@sandbox/market/calendar';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { onGrid } from '@sandbox/market/orderBook';
import { randomAt, seedFor } from '@sandbox/market/random';
import { refuse } from '@sandbox/refusal';
import { getResearch } from '@/components/screens/postlogin/research/researchCalls';
import type { CallStep, ResearchCall } from '@/components/screens/postlogin/research/researchRecords';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import type { SegmentType } from '@/utils/marketFilters';

/** How far a call has come. Each stage has gone through those before it. */
const STAGES = ['fresh', 'revised', 'booked', 'closed'] as const;

type Idea = [
  find: (market: Market, symbol: string) => Instrument,
  symbol: string,
  /** The analysts aren't consistent about capitals. */
  side: 'BUY' | 'SELL' | 'Buy' | 'sell',
  stage: (typeof STAGES)[number],
];

interface Group {
  type: string;
  callType: string;
  /** How long a call runs. */
  days: number;
  /** About how far off the target is, as a share of the entry price; the stop-loss has half of it. */
  aim: number;
  ideas?: Idea[];
}

const TRADING = { type: 'Trading', callType: 'Momentum', days: 10, aim: 0.06 };
const POSITIONAL = { type: 'Positional', callType: 'Swing', days: 20, aim: 0.1 };

const GROUPS: Record<SegmentType, Group[]> = {
  Equity: [
    {
      ...TRADING,
      ideas: [
        [shareOf, 'NAVDHRUM', 'BUY', 'fresh'],
        [shareOf, 'KAVINDRO', 'sell', 'revised'],
        [shareOf, 'INDRAVEL', 'BUY', 'closed'],
      ],
    },
    {
      type: 'Investment',
      callType: 'Long Term',
      days: 360,
      aim: 0.25,
      ideas: [
        [shareOf, 'ARUNVI', 'BUY', 'fresh'],
        [shareOf, 'TEJASVAR', 'BUY', 'booked'],
        [shareOf, 'SARAYUKA', 'Buy', 'revised'],
        [shareOf, 'ISHANYOM', 'BUY', 'closed'],
      ],
    },
  ],
  Derivative: [
    {
      ...TRADING,
      ideas: [
        [futureOf, 'DHRUVA 50', 'SELL', 'fresh'],
        [optionOf, 'DHRUVA BANK', 'BUY', 'fresh'],
      ],
    },
    { ...POSITIONAL, ideas: [[futureOf, 'NAVDHRUM', 'BUY', 'booked']] },
  ],
  Currency: [],
  Commodity: [{ ...TRADING, ideas: [[futureOf, 'CRUDEOIL', 'SELL', 'revised']] }, POSITIONAL],
};

/** Its prices are the closes of the days on which it was given, booked and left. */
function researchCall(market: Market, [find, symbol, side, stage]: Idea, group: Group): ResearchCall {
  const instrument = find(market, symbol);
  const reached = STAGES.indexOf(stage);
  const aim = group.aim * (0.8 + 0.4 * randomAt(seedFor(0, symbol), 0));
  const direction = side.toUpperCase() === 'BUY' ? 1 : -1;
  const dayOf = (step: number) => market.today - (1 + ((reached - step) * group.days) / 5) * DAY;
  const closeAt = (step: number) => market.closeOn(instrument, dayOf(step));
  const entry = closeAt(0);
  const beside = (share: number) => onGrid(entry * (1 + direction * share), instrument);
  const text = (price: number) => priceText(price, instrument);
  const gain = (price: number) => (100 * direction * (price - entry)) / entry;

  const stop = beside(-aim / (reached > 0 ? 4 : 2));
  const goal = stage === 'closed' ? closeAt(3) : beside(aim);
  const partial = reached >= 2 ? gain(closeAt(2)) : 0;
  const steps: (() => Omit<CallStep, 'date'>)[] = [
    () => ({
      callAction: 'ENTRY',
      actionDetails: `${side} at ${text(entry)}, target ${text(beside(aim))}`,
    }),
    () => ({ callAction: 'REVISED', actionDetails: `Stop loss moved to ${text(stop)}` }),
    () => ({ callAction: 'PARTIAL BOOK', actionDetails: `Close half at ${text(closeAt(2))}` }),
    () => ({ callAction: 'EXIT', actionDetails: `Close the rest at ${text(goal)}` }),
  ];
  const history = steps
    .slice(0, reached + 1)
    .map((step, index) => ({ ...step(), date: dayText(dayOf(index)) }));
  return {
    callAction: { fresh: 'ENTRY', revised: 'ENTRY', booked: 'PARTIAL BOOK', closed: 'EXIT' }[stage],
    date: dayText(dayOf(reached)),
    callType: group.callType,
    symObj: symbolRecord(instrument),
    tgtOrExitInfo: {
      value: text(goal),
      return: gain(goal).toFixed(2),
      type: stage === 'closed' ? 'Exit Price' : 'Target',
    },
    orderAction: side,
    isRevised: flagText(reached > 0),
    entryPrice: text(entry),
    slPrice: text(stop),
    ltp: text(market.quote(instrument).lastPrice),
    partialGainLoss: partial.toFixed(2),
    totalGainLoss: ((partial + (stage === 'closed' ? gain(goal) : 0)) / 2).toFixed(2),
    startDate: dayText(dayOf(0)),
    endDate: dayText(stage === 'closed' ? dayOf(3) : dayOf(0) + group.days * DAY),
    callHistory: reached > 0 ? history.reverse() : [],
  };
}

export const researchAnswers = [
  answer(getResearch).by(({ segmentType }, { broker: { market } }) => {
    const groups = GROUPS[segmentType];
    if (!groups?.length) refuse(ERROR_INFOID.NO_DATA, 'No data available');
    return {
      researchData: groups.map((group) => ({
        type: group.type,
        callRecords: group.ideas?.map((idea) => researchCall(market, idea, group)),
      })),
    };
  }),
];
