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
  quantity: number;
  averagePrice: number;
  value: Paise;
  invested: Paise;
  profit: Paise;
}

export const figuresOf = (position: Position): Figures & Position => ({
  ...position,
  value: position.marketValue,
  invested: position.openValue,
});

const quantityText = (quantity: number) => inrFormat(quantity, 0);

/** `mtf`: how many were bought with the broker's money. */
function commonFields(figures: Figures, product: Product, mtf: number, market: Market) {
  const { instrument, quantity, value, invested, profit } = figures;
  const { lastPrice, previousClose } = market.quote(instrument);
  const side = quantity < 0 ? 'SELL' : 'BUY';
  const all = Math.abs(quantity);
  return {
    symObj: symbolRecord(instrument),
    Qty: String(all),
    dispQty: quantityText(quantity),
    avgPrice: priceText(figures.averagePrice, instrument),
    ltp: priceText(lastPrice, instrument),
    change: priceText(lastPrice - previousClose, instrument),
    changePercent: percentOf(lastPrice - previousClose, previousClose).toFixed(2),
    profitLoss: moneyText(profit),
    pnlPercent: percentOf(profit, invested).toFixed(2),
    marketValue: moneyText(value),
    openValue: moneyText(invested),
    productType: product,
    dispProductType: product,
    orderAction: side,
    toConvertAction: opposite(side),
    orderType: 'RL MKT',
    validity: 'DAY',
    isMTF: flagText(product === 'MTF'),
    mtfIncluded: flagText(mtf > 0 && mtf < all),
    nrmlQty: all - mtf,
    mtfQty: mtf,
    dispNrmlQty: quantityText(all - mtf),
    dispMtfQty: quantityText(mtf),
    isBuyMore: flagText(side === 'BUY'),
    isSellMore: flagText(side === 'SELL'),
    showQuote: 'true',
    showChart: 'true',
    showAddWatchlist: 'true',
  } as const;
}

export function positionRecord(position: Figures & Position, market: Market): PositionRecord {
  const { instrument, product, quantity, carried, bought, sold, convertibleTo } = position;
  // The legs of a bracket or cover order close its position; it is exited from the order book.
  const isGuarded = product === 'BRACKET ORDER' || product === 'COVER ORDER';
  return {
    ...commonFields(position, product, product === 'MTF' ? Math.abs(quantity) : 0, market),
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

export function holdingRecord(holding: Holding, market: Market): HoldingRecord {
  const { quantity, mtf, discrepant } = holding;
  return {
    ...commonFields(holding, mtf === quantity ? 'MTF' : 'DELIVERY', mtf, market),
    dayPnL: moneyText(holding.dayProfit),
    mtfProductType: 'MTF',
    isDiscrepancy: flagText(discrepant > 0),
    isSquareOff: 'true',
  };
}
