/*
 * Answers the portfolio screen: the filters it offers, the positions and the holdings. Books are
 * turned into rows of figures, which are filtered and sorted as numbers, and only then formatted
 * by the record functions and added up by summary. The names in ORDERS and the tag groups serve
 * both sides, being sent out as choices and used again to interpret what comes back.
 */
import { answer } from '@sandbox/answer';
import { unapproved } from '@sandbox/books/approval';
import { holdingsOf } from '@sandbox/books/holdings';
import { moneyText, percentOf, sum } from '@sandbox/books/money';
import { type Position, positionsOf } from '@sandbox/books/positions';
import { symbolRecord } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import {
  getHoldings,
  getOrderFilter,
  getPositions,
  type HoldingsSort,
  type PositionsQuery,
} from '@/components/screens/postlogin/portfolio/portfolioCalls';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import { type Figures, figuresOf, holdingFigures, holdingRecord, positionRecord } from './rows';

type Choice = PositionsQuery['todaysFilterObj'];

const gain = ({ profit, staked }: Figures) => percentOf(profit, staked);

/**
 * The keys are both the labels offered and the values expected back as optedSortBy, so renaming
 * one changes what the app must send.
 */
const ORDERS: Record<string, (one: Figures, other: Figures) => number> = {
  Alphabetically: (one, other) =>
    one.instrument.underlying.symbol.localeCompare(other.instrument.underlying.symbol),
  'Profit & Loss - absolute': (one, other) => one.profit - other.profit,
  'Profit & Loss - percentage': (one, other) => gain(one) - gain(other),
  // The sign counts: a short position of -50 comes before a long one of 10 in ascending order.
  Quantity: (one, other) => one.quantity - other.quantity,
};

const sortBy = Object.keys(ORDERS).map((dispName) => ({ dispName, type: dispName }));
/**
 * The inner lists are groups, here exchanges and products. They are flattened for the app but must
 * stay apart for passes, which treats them differently.
 */
const TODAYS_TAGS = [
  ['NSE', 'BSE', 'NFO'],
  ['DELIVERY', 'INTRADAY', 'MTF', 'CARRYFORWARD'],
];
const DERIVATIVE_TAGS = [
  ['NFO', 'CDS', 'MCX'],
  ['INTRADAY', 'CARRYFORWARD'],
];

export const portfolioAnswers = [
  answer(getOrderFilter).by(() => ({
    filterList: {
      positionsFilter: [TODAYS_TAGS, DERIVATIVE_TAGS].map((tags) => ({ sortBy, filterBy: tags.flat() })),
      holdingsFilter: [{ sortBy, filterBy: [] }],
    },
  })),

  answer(getPositions).by(({ todaysFilterObj, derivativesFilterObj }, { broker, client }) => {
    const all = positionsOf(broker.booksOf(client)).map(figuresOf);
    // The summary covers just the rows that pass the filter, so the totals agree with the list
    // shown.
    const section = (positions: typeof all, choice: Choice, tags: string[][]) => {
      const shown = sorted(
        positions.filter((position) => passes(position, choice, tags)),
        choice,
      );
      return {
        positionsList: shown.map((each) => positionRecord(each, broker.market)),
        totalSummary: summary(shown),
      };
    };
    // A position can stand in both sections: a contract traded today does, while one merely
    // carried over appears among the derivatives alone. totalCount still counts it once.
    const traded = all.filter(({ bought, sold }) => bought.quantity + sold.quantity > 0);
    const contracts = all.filter(({ instrument }) => instrument.contract);
    return {
      todaysPositions: section(traded, todaysFilterObj, TODAYS_TAGS),
      derivativePositions: section(contracts, derivativesFilterObj, DERIVATIVE_TAGS),
      totalCount: all.length,
    };
  }),

  answer(getHoldings).by(({ filterObj }, { broker, client }) => {
    const books = broker.booksOf(client);
    const holdings = sorted(holdingsOf(books).map(holdingFigures), filterObj);
    // No holdings is a refusal with its own code, not an empty list.
    if (holdings.length === 0) refuse(ERROR_INFOID.NO_DATA, 'You have no holdings.');
    const totals = summary(holdings);
    const dayProfit = sum(holdings, (each) => each.dayProfit);
    const edisApprovalDetails = holdings.flatMap(({ instrument, quantity }) => {
      // No more than the holding itself needs approval: with 10 held and 25 unapproved the
      // quantity is 10. Holdings with nothing left to approve drop out of the list.
      const qty = Math.min(quantity, unapproved(books, instrument));
      const { symbol, symbolToken } = symbolRecord(instrument);
      return qty > 0 ? [{ symbol, token: symbolToken, qty, totalQty: qty }] : [];
    });
    // The day's percentage is set against the value before today's change: a value of 1,050 with a
    // day's profit of 50 is measured against 1,000 and gives 5.00%.
    return {
      positionsList: holdings.map((each) => holdingRecord(each, broker.market)),
      totalSummary: {
        ...totals,
        dispTotalPnL: totals.totalPnL,
        dayPnL: moneyText(dayProfit),
        dayPnLChPercent: percentText(dayProfit, sum(holdings, ({ value }) => value) - dayProfit),
        discrepancyCount: holdings.filter(({ discrepant }) => discrepant > 0).length,
      },
      isAuthRequired: flagText(edisApprovalDetails.length > 0),
      edisApprovalDetails,
    };
  }),
];

/** Tags of one group widen the choice; each further group narrows it. */
function passes({ instrument, product }: Position, { optedFilter }: Choice, groups: string[][]) {
  // With NSE, DELIVERY and INTRADAY chosen, a position must be on NSE and have one of the two
  // products. A group without a chosen tag lets everything through.
  return groups.every((group) => {
    const chosen = group.filter((tag) => optedFilter.includes(tag));
    return chosen.length === 0 || chosen.includes(instrument.exch) || chosen.includes(product);
  });
}

function sorted<Row extends Figures>(rows: Row[], { optedSortBy, optedSortOrder }: HoldingsSort): Row[] {
  // An unknown sort name leaves the rows in the order they came in. toSorted returns a copy, so
  // the caller's array is not changed.
  const order = ORDERS[optedSortBy];
  const direction = optedSortOrder === 'Descending' ? -1 : 1;
  return order ? rows.toSorted((one, other) => direction * order(one, other)) : rows;
}

const percentText = (part: number, whole: number) => `${percentOf(part, whole).toFixed(2)}%`;

/**
 * The percentage is total profit over total stake, not an average of the rows: 10 on 100 and 10 on
 * 300 make 5.00%.
 */
function summary(rows: Figures[]) {
  const profit = sum(rows, (row) => row.profit);
  return {
    recordsCount: rows.length,
    currentAmt: moneyText(sum(rows, ({ value }) => value)),
    investmentAmt: moneyText(sum(rows, ({ invested }) => invested)),
    totalPnL: moneyText(profit),
    totalPnLPercent: percentText(
      profit,
      sum(rows, ({ staked }) => staked),
    ),
  };
}
