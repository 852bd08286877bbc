/*
 * Answers the calls for the full market lists: corporate actions, results, FII and DII figures,
 * open interest, rollover and news. Each answer hands the request's filters and the broker's
 * market to a function that builds the rows, and shapes the reply around them.
 */
import { answer } from '@sandbox/answer';
import {
  corporateActionsAll,
  FiidiiAll,
  getRollOverAll,
  oiAnalysisAll,
  ResultsAll,
} from '@/components/screens/postlogin/markets/data/dataCalls';
import { getNewsRequest, searchNews } from '@/components/screens/postlogin/markets/news/newsCalls';
import { comingActions } from './corporateActions';
import { fiiDiiFigures } from './fiiDii';
import { newsPage } from './newsPages';
import { oiAnalysisRows, rolloverRows } from './openInterest';
import { comingResults } from './results';
import { asOfNow, some } from './rows';
import { marketStories } from './stories';

/**
 * In the FII and DII call, date holds a period name such as "Monthly", not a day. For results, any
 * exchange other than BSE is read as NSE.
 */
export const marketDataAnswers = [
  answer(corporateActionsAll).by(({ category }, { broker }) => ({
    corpActions: some(comingActions(broker.market, category)),
  })),
  answer(ResultsAll).by(({ exchange }, { broker: { market } }) => ({
    date: asOfNow(market),
    showTitle: 'true',
    resultRecords: some(comingResults(market, exchange === 'BSE' ? 'BSE' : 'NSE')),
  })),
  answer(FiidiiAll).by(({ date, category }, { broker }) => ({
    fiiDiiData: some(fiiDiiFigures(broker.market, date, category)),
  })),
  answer(oiAnalysisAll).by(({ segmentType, category }, { broker }) => ({
    oiAnalysisData: some(oiAnalysisRows(broker.market, segmentType, category)),
  })),
  answer(getRollOverAll).by(({ instrument, category }, { broker }) => ({
    rolloverAnalysisData: some(rolloverRows(broker.market, instrument, category)),
  })),
  answer(getNewsRequest).by(({ category, paginationObj }, { broker }) =>
    newsPage(marketStories(broker.market, category), paginationObj),
  ),
  answer(searchNews).by(({ searchString, category }, { broker }) => {
    // A blank search becomes an empty text, which every title contains, so it finds all stories of
    // the category.
    const sought = searchString.trim().toLowerCase();
    const items = marketStories(broker.market, category).map(({ item }) => item);
    // A story without a symbol yields undefined there, which counts as no match and leaves the
    // title and description to decide.
    const found = items.filter(({ title, description, symObj }) =>
      [title, description, symObj?.symbol].some((text) => text?.toLowerCase().includes(sought)),
    );
    return { newsArray: some(found) };
  }),
];
