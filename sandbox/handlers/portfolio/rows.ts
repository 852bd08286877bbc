/*
 * Turns positions and holdings into the records that the portfolio screen shows. figuresOf and
 * holdingFigures first bring both to the common Figures shape, still as numbers, so that the same
 * sorting and adding up works for either. positionRecord and holdingRecord then format a row,
 * sharing commonFields and adding what is particular to their kind.
 */
import type { Holding } from '@sandbox/books/holdings';
import { moneyText, type Paise, percentOf, priceText } from '@sandbox/books/money';
import type { Position } from '@sandbox/books/positions';
import { opposite } from '@sandbox/books/products';
import type { Product } from '@sandbox/books/records';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import type {
  HoldingRecord,
  PositionRecord,
} from '@/components/screens/postlogin/portfolio/portfolioRecords';
import { flagText } from '@/services/api/serverCall';
import { inrFormat } from '@/utils/numbers';

/** What rows are sorted and added up by. */
export interface Figures {
  instrument: Instrument;
  /**
   * Negative for a position that has been sold short.
   */
  quantity: number;
  averagePrice: number;
  value: Paise;
  invested: Paise;
  profit: Paise;
  /** What the profit is set against. */
  staked: Paise;
}

/**
 * Everything in the position is kept, and its market and open values are repeated under the names
 * that holdings use too.
 */
export const figuresOf = (position: Position): Figures & Position => ({
  ...position,
  value: position.marketValue,
  invested: position.openValue,
});

const quantityText = (quantity: number) => inrFormat(quantity, 0);

/**
 * A holding's profit is measured against the money invested in it, whereas a position brings its
 * own stake.
 */
export const holdingFigures = (holding: Holding): Figures & Holding => ({
  ...holding,
  staked: holding.invested,
});

/** `mtf`: how many were bought with the broker's money. */
function mtfFields(quantity: number, mtf: number) {
  // mtfIncluded marks a mixture only: 4 of 10 sets it, while 0 of 10 and 10 of 10 do not.
  return { mtfQty: mtf, dispMtfQty: quantityText(mtf), mtfIncluded: flagText(mtf > 0 && mtf < quantity) };
}

function commonFields(figures: Figures, product: Product, market: Market) {
  const { instrument, quantity, value, invested, profit, staked } = figures;
  const { lastPrice, previousClose } = market.quote(instrument);
  // A quantity of 0 falls on the BUY side, so a closed position is marked for buying more.
  const side = quantity < 0 ? 'SELL' : 'BUY';
  // Qty has no sign, as orderAction tells the direction, while dispQty keeps it. The two
  // percentages are bare numbers with two decimals, without a percent sign.
  return {
    symObj: symbolRecord(instrument),
    Qty: String(Math.abs(quantity)),
    dispQty: quantityText(quantity),
    avgPrice: priceText(figures.averagePrice, instrument),
    ltp: priceText(lastPrice, instrument),
    change: priceText(lastPrice - previousClose, instrument),
    changePercent: percentOf(lastPrice - previousClose, previousClose).toFixed(2),
    profitLoss: moneyText(profit),
    pnlPercent: percentOf(profit, staked).toFixed(2),
    marketValue: moneyText(value),
    openValue: moneyText(invested),
    productType: product,
    dispProductType: product,
    orderAction: side,
    toConvertAction: opposite(side),
    orderType: 'RL MKT',
    validity: 'DAY',
    isMTF: flagText(product === 'MTF'),
    isBuyMore: flagText(side === 'BUY'),
    isSellMore: flagText(side === 'SELL'),
    showQuote: 'true',
    showChart: 'true',
    showAddWatchlist: 'true',
  } as const;
}

export function positionRecord(position: Figures & Position, market: Market): PositionRecord {
  // bought and sold are the same figures by which the positions answer picks today's trades;
  // carried is shown as the bod fields.
  const { instrument, product, quantity, carried, bought, sold, convertibleTo } = position;
  // The legs of a bracket or cover order close its position; it is exited from the order book.
  const isGuarded = product === 'BRACKET ORDER' || product === 'COVER ORDER';
  // Square-off needs an open quantity that was neither sold from holdings nor is guarded by legs.
  // For MTF the whole quantity is passed twice, so mtfIncluded stays false.
  return {
    ...commonFields(position, product, market),
    // Only holdings are split into what is MTF and what isn't.
    ...(product === 'MTF' && mtfFields(Math.abs(quantity), Math.abs(quantity))),
    buyQty: quantityText(bought.quantity),
    buyAvg: priceText(bought.average, instrument),
    buyValue: moneyText(bought.value),
    sellQty: quantityText(sold.quantity),
    sellAvg: priceText(sold.average, instrument),
    sellValue: moneyText(sold.value),
    bodQty: quantityText(carried.quantity),
    bodRate: priceText(carried.average, instrument),
    bodValue: moneyText(carried.value),
    isSquareOff: flagText(quantity !== 0 && !position.soldFromHoldings && !isGuarded),
    isConvert: flagText(convertibleTo.length > 0),
    convertProductTypes: convertibleTo,
  };
}

export function holdingRecord(holding: Figures & Holding, market: Market): HoldingRecord {
  const { quantity, mtf, discrepant } = holding;
  // A holding is labelled MTF only if all of it is. With 4 of 10 it is shown as DELIVERY, and the
  // split appears as mtfQty 4 and nrmlQty 6.
  return {
    ...commonFields(holding, mtf === quantity ? 'MTF' : 'DELIVERY', market),
    ...mtfFields(quantity, mtf),
    nrmlQty: quantity - mtf,
    dispNrmlQty: quantityText(quantity - mtf),
    dayPnL: moneyText(holding.dayProfit),
    mtfProductType: 'MTF',
    isDiscrepancy: flagText(discrepant > 0),
    isSquareOff: 'true',
  };
}
