/*
 * Answers what the order pad may offer for an instrument: the exchanges, products, order types and
 * warnings. padDetails finds the instrument, decides which listings the client can choose from and
 * calls exchangeDetails for each of them. The shared afterHours set, which is changed elsewhere,
 * decides together with the order being modified whether the pad works in after-market mode.
 */
import type { ClientContext } from '@sandbox/answer';
import { isUnderWatch, productsFor, takesLegs } from '@sandbox/books/products';
import type { Product } from '@sandbox/books/records';
import type { Client } from '@sandbox/clients/accounts';
import { type Instrument, symbolRecord } from '@sandbox/market/market';
import { flagText } from '@/services/api/serverCall';
import type { DetailsQuery } from '@/services/orders/orderCalls';
import type { ExchangeDetails, OrderPadDetailsReply, OrderTypeWord } from '@/services/orders/orderRecords';
import { instrumentOf } from './orderTerms';

/** The market never closes; for these clients the broker acts as if it had. */
export const afterHours = new WeakSet<Client>();

const PRODUCT_NAMES: Record<Product, string> = {
  DELIVERY: 'Delivery',
  INTRADAY: 'Intraday',
  MTF: 'MTF',
  CARRYFORWARD: 'Carry Forward',
  'BRACKET ORDER': 'Bracket',
  'COVER ORDER': 'Cover',
};

const ALL_TYPES: OrderTypeWord[] = ['Normal', 'StopLoss', 'Market', 'Limit'];

/**
 * A backslash at the end of a line joins it to the next, so the blank line is the one real break
 * in the message.
 */
const CAUTION = `This security is under a surveillance measure of the exchange, because few of its shares are \
traded and its price has moved further than the company's business explains.

Its daily price band is narrowed, higher margins may apply, and you may find it hard to sell what you have bought. \
The measure is no verdict on the company. Please read the exchange's circular and the company's latest \
announcements before you trade, and don't act on tips that reach you by message or telephone.`;

/**
 * Spreading false adds nothing, so a product group that does not apply is missing from productType
 * and not merely empty. orderTypeProps names the cover, bracket and GTC types in every case.
 */
function exchangeDetails(instrument: Instrument, { client }: ClientContext): ExchangeDetails {
  const offer = (...products: Product[]) =>
    products.map((productType) => ({ productType, dispProductType: PRODUCT_NAMES[productType] }));
  // The order of this list matters, because GTC offers just its first product.
  const products = productsFor(instrument);
  const watched = isUnderWatch(instrument);
  return {
    symObj: symbolRecord(instrument),
    productType: {
      REGULAR: offer(...products),
      ...(takesLegs(instrument) && { COVER: offer('COVER ORDER'), BRACKET: offer('BRACKET ORDER') }),
      ...(client.kind !== 'fewTabs' && { GTC: offer(...products.slice(0, 1)) }),
    },
    orderTypeProps: {
      ...Object.fromEntries(products.map((product) => [product, ALL_TYPES])),
      'COVER ORDER': ['Normal', 'Market', 'Limit'],
      'BRACKET ORDER': ['Normal', 'Limit'],
      GTC: ['Normal', 'Limit'],
    },
    showDiscQty: flagText(instrument.kind === 'equity'),
    discPer: '10',
    showLot: instrument.lotSize > 1 ? 'true' : '',
    isCaution: flagText(watched),
    cautionMsg: watched ? CAUTION : '',
  };
}

/** A new order for a share may go to either exchange; anything else stays where it is. */
export function padDetails(query: DetailsQuery, context: ClientContext): OrderPadDetailsReply {
  const { broker, client } = context;
  const instrument = instrumentOf(broker.market, query.symObj);
  const isEquity = instrument.kind === 'equity';
  // The mere presence of orderInfo marks a change to an existing order. The check also narrows the
  // query's type, which lets isAMO be read from it further down.
  const changes = 'orderInfo' in query;
  // A new share order gets the listings with the same underlying, so a share on NSE and BSE yields
  // two entries. exchProps is keyed by exchange, so two listings on one exchange would leave just
  // the later one.
  const listings =
    isEquity && !changes
      ? broker.market.instruments.filter(
          ({ kind, underlying }) => kind === 'equity' && underlying === instrument.underlying,
        )
      : [instrument];
  // An index is not refused: the pad still gets its full details, with the flag and the reason
  // telling that no order is possible.
  const allowed = instrument.kind !== 'index';
  return {
    orderAllowed: flagText(allowed),
    reason: allowed ? '' : 'An index cannot be traded. Choose one of its futures or options.',
    showOrderMargin: 'true',
    isEquity: flagText(isEquity),
    associateExch: listings.map(({ exch }) => exch),
    exchProps: Object.fromEntries(listings.map((each) => [each.exch, exchangeDetails(each, context)])),
    isAMO: flagText(afterHours.has(client) || (changes && query.orderInfo.isAMO === 'true')),
    validateDPR: { REGULAR: 'true', COVER: 'true', BRACKET: 'true', GTC: 'false' },
    isPOAUser: broker.booksOf(client).hasPOA ? 'True' : 'False',
  };
}
