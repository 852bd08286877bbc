/*
 * Tells the order pad how far target and stop-loss may lie from an order's price, for bracket and
 * cover orders. All three answers go through `rangesAround`, which refuses symbols without legs
 * and prices far from the market before it computes anything. `refuse` throws, so whoever gets a
 * result has passed both checks.
 */
import { answer } from '@sandbox/answer';
import { priceText } from '@sandbox/books/money';
import { sign, takesLegs } from '@sandbox/books/products';
import type { Market } from '@sandbox/market/market';
import { onGrid } from '@sandbox/market/orderBook';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { advanceOrderPadDetails, coverOrderDetails, coverOrderRanges } from '@/services/orders/orderCalls';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import { amountOf, instrumentOf } from './orderTerms';

/** Shares of the price. */
const FAR_FROM_MARKET = 0.08;
const WIDEST_TARGET = 0.15;
/**
 * Narrower than the stop's own limit, which leaves room for a stop price beyond the furthest
 * trigger.
 */
const WIDEST_TRIGGER = 0.14;
const WIDEST_STOP = 0.15;

const COVER_REFUSAL = 'Cover order not allowed: the price is too far from the market.';

/**
 * The fields that the three requests have in common; the price is passed separately because each
 * keeps it in a different place or shape.
 */
interface Asked {
  symObj: SymbolRecord;
  productType: string;
  orderAction: OrderAction;
}

/** Each range begins one tick beside the order's price: the target's in its favour, the stop-loss's against it. */
function rangesAround(
  market: Market,
  { symObj, productType, orderAction }: Asked,
  asked: string,
  refusal: string,
) {
  const instrument = instrumentOf(market, symObj);
  const { lastPrice } = market.quote(instrument);
  // An amount of 0 means the last price, which then passes the distance check below.
  const price = amountOf(asked) || lastPrice;
  if (!takesLegs(instrument))
    refuse(ERROR_INFOID.ERROR_MSG, `${productType} is not offered for this symbol.`);
  // Applies both ways: with the market at 100, a price of 95 or 105 is accepted and one of 90 or
  // 110 refused.
  if (Math.abs(price / lastPrice - 1) > FAR_FROM_MARKET) refuse(ERROR_INFOID.ERROR_MSG, refusal);
  const range = (direction: number, share: number) => {
    // The two ends are one tick and the full share away. For a price of 100, a tick of 0.05 and a
    // share of 0.15 they are 100.05 and 115 upwards, 99.95 and 85 downwards.
    const ends = [instrument.priceTick, price * share].map((distance) =>
      onGrid(price + direction * distance, instrument),
    );
    // Going down, the far end is the lower one, so the ends are ordered here and not by position.
    return { low: priceText(Math.min(...ends), instrument), high: priceText(Math.max(...ends), instrument) };
  };
  // The target takes this sign and the stop-loss its opposite, so a sale swaps the sides of both.
  const gain = sign(orderAction);
  return {
    instrument,
    price,
    profitPrice: range(gain, WIDEST_TARGET),
    stopLoss: { slPrice: range(-gain, WIDEST_STOP), slTrigPrice: range(-gain, WIDEST_TRIGGER) },
  };
}

export const legRangeAnswers = [
  answer(advanceOrderPadDetails).by((data, { broker }) => {
    const refusal = 'Bracket order not allowed for this price';
    const { profitPrice, stopLoss } = rangesAround(
      broker.market,
      data,
      data.bracketOrderDetails.price,
      refusal,
    );
    return { ...stopLoss, profitPrice, productType: data.productType };
  }),

  answer(coverOrderDetails).by((data, { broker }) => {
    // Called for its refusals alone; an empty reply means that a cover order is possible at this
    // price.
    rangesAround(broker.market, data, data.price, COVER_REFUSAL);
    return {};
  }),

  answer(coverOrderRanges).by((data, { broker: { market } }) => {
    const { instrument, price, stopLoss } = rangesAround(
      market,
      data,
      data.coverOrderDetails.price,
      COVER_REFUSAL,
    );
    // A share has no contract and gets an empty expiry date and a strike of '0'.
    const { contract, precision } = instrument;
    return {
      ...stopLoss,
      productType: data.productType,
      basePrice: market.quote(instrument).previousClose.toFixed(precision),
      firstLegPrice: price.toFixed(precision),
      expiryDate: contract?.expiry.toISOString().slice(0, 10) ?? '',
      strikePriceValue: String(contract?.strike ?? 0),
    };
  }),
];
