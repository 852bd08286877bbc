/*
 * Answers the calls for the short panels of the market's home screen. They use the same row
 * builders as the full lists but keep only the first few rows through firstFew, so the order the
 * builders return decides what is shown. The live panel instead gets one sentence composed from
 * current prices.
 */
import { answer } from '@sandbox/answer';
import type { Market } from '@sandbox/market/market';
import {
  getCorporateAction,
  getFIIDIIoverview,
  getMarketLive,
  getResultsOverview,
  getRollOver,
  oiAnalysis,
} from '@/components/screens/postlogin/markets/home/panelCalls';
import { comingActions } from './corporateActions';
import { fiiDiiFigures } from './fiiDii';
import { oiAnalysisRows, rolloverRows } from './openInterest';
import { comingResults } from './results';
import { asOfNow, pricesOf, some } from './rows';

const PANEL_ROWS = 4;

/**
 * The cut comes after some, so PANEL_ROWS caps whatever that returns.
 */
const firstFew = <Row>(rows: Row[]) => some(rows).slice(0, PANEL_ROWS);

function commentary(market: Market): string {
  // The first index in the market's list leads the commentary; a market without one gets an empty
  // text.
  const leader = market.instruments.find(({ kind }) => kind === 'index');
  if (!leader) return '';
  const { ltp, change, changePercent } = pricesOf(market, leader);
  const members = market.members(leader);
  // Only a change above zero counts, so an unchanged share is in the total but not among the
  // risen.
  const risen = members.filter((share) => market.quote(share).change > 0).length;
  // Change is converted to a number for the comparison, and a change of zero reads as "up".
  const move = `${Number(change) < 0 ? 'down' : 'up'} ${changePercent}%`;
  return `${leader.underlying.name} is ${move} at ${ltp}, with ${risen} of its ${members.length} shares trading higher.`;
}

/**
 * Grouped lists are flattened before the cut, so the limit counts companies, not days. Each result
 * row takes its group's title as its date, which flattening would otherwise lose.
 */
export const marketPanelAnswers = [
  answer(getMarketLive).by((_data, { broker: { market } }) => ({
    description: commentary(market),
    date: asOfNow(market),
  })),
  answer(getCorporateAction).by((_data, { broker }) => ({
    corpActions: firstFew(comingActions(broker.market).flatMap(({ symbolList }) => symbolList)),
  })),
  answer(getResultsOverview).by((_data, { broker }) => ({
    resultRecords: firstFew(
      comingResults(broker.market).flatMap(({ dateTitle, symbolList }) =>
        symbolList.map((row) => ({ ...row, date: dateTitle })),
      ),
    ),
  })),
  answer(getFIIDIIoverview).by(({ category }, { broker }) => ({
    fiiDiiData: firstFew(fiiDiiFigures(broker.market, 'Daily', category)),
  })),
  answer(oiAnalysis).by(({ segmentType, category }, { broker }) => ({
    oiAnalysisData: firstFew(oiAnalysisRows(broker.market, segmentType, category)),
  })),
  answer(getRollOver).by(({ instrument, category }, { broker }) => ({
    rolloverAnalysisData: firstFew(rolloverRows(broker.market, instrument, category)),
  })),
];
